export { jsx as jsxDEV, type JSX } from './jsx-runtime';

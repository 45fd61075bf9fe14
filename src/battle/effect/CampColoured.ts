import { Component } from '@/engine';

/** Marks art that is drawn in white, to take the colour of the camp on whose unit it plays. */
export class CampColoured extends Component {}

export async function fetchFile(file: string): Promise<Response> {
  const response = await fetch(import.meta.env.BASE_URL + file);
  if (!response.ok) throw new Error(`${file}: ${response.status}`);
  return response;
}

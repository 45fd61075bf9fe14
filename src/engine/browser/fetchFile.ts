export async function fetchFile(file: string, priority?: RequestPriority): Promise<Response> {
  const response = await fetch(import.meta.env.BASE_URL + file, { priority });
  if (!response.ok) throw new Error(`${file}: ${response.status}`);
  return response;
}

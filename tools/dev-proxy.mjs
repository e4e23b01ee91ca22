// Hands the back end's paths from the live-reload server to the local back end.
const target = `http://127.0.0.1:${process.env.VELMORA_PORT || 4700}`;
const paths = ['/api/v1', '/my-team-api', '/socket.io', '/images', '/files', '/test'];

export default Object.fromEntries(paths.map((path) => [path, { target, ws: path === '/socket.io' }]));

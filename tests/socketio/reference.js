// Speaks socket.io as its makers do, on both sides of a line. Whatever it hears goes to the standard output, one document a line.
const { Server } = require("socket.io");
const { io } = require("socket.io-client");
const [address, farm, key] = process.argv.slice(2);
const tell = (...heard) => console.log(JSON.stringify(heard));

// A server, for the game's client. It answers, and breaks the line when it is told to.
const server = new Server(0, { transports: ["websocket"], pingInterval: 500 });
server.on("connection", socket => {
  tell("server", "auth", socket.handshake.auth, "query", Object.keys(socket.handshake.query).sort());
  socket.on("say", said => socket.emit("said", said));
  socket.on("nothing", () => socket.emit("nothing"));
  socket.on("break", () => socket.conn.close());
  socket.on("disconnect", reason => tell("server", "lost", reason));
});
tell("port", server.httpServer.address().port);

// A client, for the game's server.
const client = io(address, { transports: ["websocket"], auth: { server_user_id: farm, auth_key: key }, reconnection: false });
client.onAny((name, data) => tell("client", name, data));
client.on("connect_error", error => tell("client", "refused", error.message));
client.on("disconnect", reason => tell("client", "lost", reason));
client.on("connect", () => {
  client.emit("joinServer", { rooms: ["generalChat"] });
  client.emit("messageSendToServer", { room: "generalChat", message: "Hä?", messageType: "TEXT", lang: "de_DE" });
  client.emit("leaveRoom", { room: "generalChat" }, () => tell("client", "heard")); // it wants to know that it was heard
});
const stranger = io(address, { transports: ["websocket"], auth: { server_user_id: farm, auth_key: "guessed" }, reconnection: false, forceNew: true });
stranger.on("connect_error", error => tell("stranger", error.message));
process.stdin.on("end", () => process.exit()).resume();

/*
 * Runs client and servers in one process and prints the client's packets in both directions.
 * RunSession wraps the protocol's service in an ObservedService that reports to Print, then logs
 * in at the login server, connects to the gate it names and sends a ping. All of it advances only
 * through the frames of one loop, which RunSession runs until LogIn has ended.
 */
using System.Diagnostics;
using FleetClient.LocalServer;
using Orv;

namespace FleetClient.Inspect.WorldServers;

public sealed class ShowWorldFramesCommand : ICommand
{
    private const int BytesPerLine = 24;

    public string Name => "world frames";

    public string Arguments => "[tcp|ws]";

    public string Summary => "Logs in to the sample game's servers over each protocol and prints every packet.";

    public void Run(string[] arguments, TextWriter output)
    {
        if (arguments is not ([] or ["tcp"] or ["ws"]))
        {
            throw new UsageException("The protocol must be tcp or ws.");
        }

        using var process = new HeadlessFrameworkLoop();
        // Port 0 lets the system choose free ports, so the command also works while other servers
        // occupy the usual ones. The actual addresses are read from the servers.
        using var servers = new SampleServers(port: 0, webPort: 0);
        // Each protocol is skipped only if the other one was requested, so that no argument runs
        // both, one after the other.
        if (arguments is not ["ws"])
        {
            RunSession("tcp", new TService(ThreadSynchronizationContext.Instance, ServiceType.Outer), servers.LoginAddress);
        }

        if (arguments is not ["tcp"])
        {
            RunSession("ws", new WService(ThreadSynchronizationContext.Instance), servers.WebLoginAddress);
        }

        void RunSession(string protocol, AService service, string address)
        {
            output.WriteLine($"{protocol}: {address}");
            var client = Game.Scene.AddChild<SessionHost, AService, int>(
                new ObservedService(service, (isOut, packet) => Print(isOut, packet, hasSize: service is TService)),
                SessionStreamDispatcherType.SessionStreamDispatcherClientOuter);
            var isDone = false;
            // Starts the login without waiting for it. Blocking here would stop the frames that
            // its replies depend on.
            LogIn().Coroutine();
            while (!isDone)
            {
                process.RunNextFrame();
            }

            client.Dispose();

            async OrvTask LogIn()
            {
                try
                {
                    // The reply names the gate's address and the key and id that the second
                    // connection must present.
                    var login = (R2C_Login)await SendRequest(
                        client.Connect(address), new C2R_Login { Account = "vega", Password = "lyra" });
                    var gate = client.Connect(login.Address!);
                    await SendRequest(gate, new C2G_LoginGate { Key = login.Key, GateId = login.GateId });
                    await SendRequest(gate, new C2G_Ping());
                }
                finally
                {
                    // Set even if a request fails, as the frame loop would otherwise never end.
                    isDone = true;
                }
            }
        }

        async OrvTask<IResponse> SendRequest(Session session, IRequest request)
        {
            var start = Stopwatch.GetTimestamp();
            var reply = await session.Call(request);
            output.WriteLine($"  answered after {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms\n");
            return reply;
        }

        void Print(bool isOut, byte[] packet, bool hasSize)
        {
            // A publicly visible buffer permits GetBuffer on the stream; the simpler constructors
            // for arrays forbid it.
            var stream = new MemoryStream(packet, 0, packet.Length, writable: false, publiclyVisible: true);
            // ObservedService delivers packets from the opcode on, in both directions, so one
            // index fits both.
            var opcode = PacketDispatcherHelper.ReadOpcode(stream, Packet.KcpOpcodeIndex);
            var type = OpcodeTypeComponent.Instance!.GetType(opcode);
            // The message body follows the opcode. The position is set explicitly so that it
            // doesn't depend on how the opcode was read.
            stream.Position = Packet.OpcodeLength;
            output.WriteLine($"  {(isOut ? "->" : "<-")} {opcode} {type.Name} "
                + MessageLogFormatter.ToLogText(MessageSerializeHelper.DeserializeFrom(opcode, type, stream)));
            // The packets come without the size that precedes them over TCP, so it is added again
            // for the dump. On a little-endian machine, a packet of 300 bytes starts with 2C 01.
            byte[] bytes = hasSize ? [.. BitConverter.GetBytes((ushort)packet.Length), .. packet] : packet;
            // The last line may be shorter: 50 bytes give lines of 24, 24 and 2.
            foreach (var chunk in bytes.Chunk(BytesPerLine))
            {
                output.WriteLine($"     {BitConverter.ToString(chunk).Replace('-', ' ')}");
            }
        }
    }
}

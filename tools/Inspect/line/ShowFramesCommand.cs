using FleetClient.LocalServer;
using PB;

namespace FleetClient.Inspect.Line;

public sealed class ShowFramesCommand : ICommand
{
    private static readonly (string What, Action<NetworkFaults> Set)[] lines =
    [
        ("no faults", static _ => { }),
        ("delayed", static faults => faults.Delay = TimeSpan.FromSeconds(1)),
        ("frames split", static faults => faults.SplitsFrames = true),
        ("all frames damaged, then no faults", static faults => faults.Damage = 1),
        ("all frames lost, then no faults", static faults => faults.PacketLossRate = 1),
    ];

    public string Name => "line frames";

    public string Arguments => "";

    public string Summary => "Prints the frames between a client and its server while the simulated network faults increase.";

    public void Run(string[] arguments, TextWriter output)
    {
        using var client = new ClientWithServer();
        client.Server.FrameObserved += frame => output.WriteLine($"  {frame}");
        foreach (var (scenario, applyFaults) in lines)
        {
            output.WriteLine(scenario);
            applyFaults(client.Server.Faults);
            NetworkManager.Instance.SendMessage(ProtoIdDefine.ROLE_RENAME, new C2SRoleRename { name = scenario[..6] });
            client.Run(1.5);
            Reset(client.Server.Faults);
            while (NetworkManager.Instance.IsWaitingNetMsg())
            {
                client.Run(0.1);
            }
        }
    }

    private static void Reset(NetworkFaults faults) =>
        (faults.Delay, faults.SplitsFrames, faults.Damage, faults.PacketLossRate) = (TimeSpan.Zero, false, 0, 0);
}

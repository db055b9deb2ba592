using FleetClient.LocalServer;
using PB;

namespace FleetClient.Inspect.Line;

public sealed class ShowFrames : ICommand
{
    private static readonly (string What, Action<Switches> Set)[] Lines =
    [
        ("a good line", static _ => { }),
        ("a late line", static switches => switches.Delay = TimeSpan.FromSeconds(1)),
        ("frames in pieces", static switches => switches.IsSplit = true),
        ("all damaged, then good again", static switches => switches.Damage = 1),
        ("all lost, then good again", static switches => switches.Loss = 1),
    ];

    public string Name => "line frames";

    public string Arguments => "";

    public string Summary => "Lets a client and its server talk over ever worse lines, and prints every frame.";

    public void Run(string[] arguments, TextWriter output)
    {
        using var talk = new Conversation();
        talk.Server.Seen += frame => output.WriteLine($"  {frame}");
        foreach (var (what, set) in Lines)
        {
            output.WriteLine(what);
            set(talk.Server.Switches);
            NetworkManager.Instance.SendMessage(ProtoIdDefine.ROLE_RENAME, new C2SRoleRename { name = what[..6] });
            talk.Run(1.5);
            Reset(talk.Server.Switches);
            while (NetworkManager.Instance.IsWaitingNetMsg())
            {
                talk.Run(0.1);
            }
        }
    }

    private static void Reset(Switches switches) =>
        (switches.Delay, switches.IsSplit, switches.Damage, switches.Loss) = (TimeSpan.Zero, false, 0, 0);
}

using System.Globalization;
using FleetEngine;
using PB;

namespace FleetClient.Inspect.Line;

public sealed class RunBattleChannel : ICommand
{
    private const double Interval = 0.05;

    public string Name => "line battle";

    public string Arguments => "[SECONDS] [LOSS]";

    public string Summary => "Sends messages over a battle channel with packet loss (default: 30 s, 10 %) and prints statistics.";

    public void Run(string[] arguments, TextWriter output)
    {
        var seconds = Read(arguments, 0, 30);
        var loss = Read(arguments, 1, 10);
        using var talk = new Conversation();
        talk.Server.Faults.Loss = loss / 100;
        talk.Player.EnterBattle();

        var sentAt = new Queue<double>();
        var (sent, answered, slowest, sum) = (0, 0, 0.0, 0.0);
        NetworkManager.Instance.AddListener(ProtoIdDefine.FIGHT_TIME_SYNC, msg =>
        {
            NetworkManager.Instance.SyncTime(new FightTime());
            if (sentAt.TryDequeue(out var start))
            {
                answered++;
                sum += Clock.RealNow - start;
                slowest = Math.Max(slowest, Clock.RealNow - start);
            }
        });
        var next = Clock.RealNow;
        talk.Every(() =>
        {
            if (next <= Clock.RealNow)
            {
                next += Interval;
                sent++;
                sentAt.Enqueue(Clock.RealNow);
                NetworkManager.Instance.SendMessageByKcp(ProtoIdDefine.FIGHT_TIME_SYNC, new C2SFightTimeSync());
            }
        });
        talk.Run(seconds);
        output.WriteLine($"{sent} requests, {answered} answered, {sent - answered} still under way, {loss} % loss");
        output.WriteLine($"{1000 * sum / answered:0} ms on average, {1000 * slowest:0} ms at most");
    }

    private static double Read(string[] arguments, int index, double otherwise) =>
        arguments.Length <= index ? otherwise
        : double.TryParse(arguments[index], CultureInfo.InvariantCulture, out var value) && value >= 0 ? value
        : throw new UsageException($"'{arguments[index]}' is not a number.");
}

using System.Globalization;
using FleetEngine;
using PB;

namespace FleetClient.Inspect.Line;

public sealed class RunBattleChannelCommand : ICommand
{
    private const double Interval = 0.05;

    public string Name => "line battle";

    public string Arguments => "[SECONDS] [LOSS]";

    public string Summary => "Sends messages over a battle channel with packet loss (default: 30 s, 10 %) and prints statistics.";

    public void Run(string[] arguments, TextWriter output)
    {
        var seconds = Read(arguments, 0, 30);
        var lossPercent = Read(arguments, 1, 10);
        using var client = new ClientWithServer();
        client.Server.Faults.PacketLossRate = lossPercent / 100;
        client.Player.EnterBattle();

        var sendTimes = new Queue<double>();
        var (sentCount, replyCount, maxDelay, totalDelay) = (0, 0, 0.0, 0.0);
        NetworkManager.Instance.AddListener(ProtoIdDefine.FIGHT_TIME_SYNC, msg =>
        {
            NetworkManager.Instance.SyncTime(new FightTime());
            if (sendTimes.TryDequeue(out var sendTime))
            {
                replyCount++;
                totalDelay += Clock.RealNow - sendTime;
                maxDelay = Math.Max(maxDelay, Clock.RealNow - sendTime);
            }
        });
        var nextSendTime = Clock.RealNow;
        client.RunEveryFrame(() =>
        {
            if (nextSendTime <= Clock.RealNow)
            {
                nextSendTime += Interval;
                sentCount++;
                sendTimes.Enqueue(Clock.RealNow);
                NetworkManager.Instance.SendMessageByKcp(ProtoIdDefine.FIGHT_TIME_SYNC, new C2SFightTimeSync());
            }
        });
        client.Run(seconds);
        output.WriteLine(
            $"{sentCount} requests, {replyCount} answered, {sentCount - replyCount} still under way, {lossPercent} % loss");
        output.WriteLine($"{1000 * totalDelay / replyCount:0} ms on average, {1000 * maxDelay:0} ms at most");
    }

    private static double Read(string[] arguments, int index, double defaultValue) =>
        arguments.Length <= index ? defaultValue
        : double.TryParse(arguments[index], CultureInfo.InvariantCulture, out var value) && value >= 0 ? value
        : throw new UsageException($"'{arguments[index]}' is not a number.");
}

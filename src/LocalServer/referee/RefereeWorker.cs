using System.Collections.Concurrent;
using System.Diagnostics;
using FleetEngine;
using PB;
using Letter = System.Action<long, int, byte[]>;

namespace FleetClient.LocalServer;

/// <summary>
/// Worker thread of the referee, inside its load context. Handles the players' messages and runs the battle in real time.
/// </summary>
internal sealed class RefereeWorker
{
    /// <summary>Message type that stops the thread.</summary>
    public const int StopMessage = 0;

    /// <summary>Message type that contains the replay. Sent right before the result.</summary>
    public const int ReplayMessage = -1;

    private const int FrameMilliseconds = 33;

    /// <summary>
    /// Number of frames whose messages are sent together, because clients only accept a limited number per second.
    /// </summary>
    private const int FramesPerMessage = 3;

    /// <summary>Longest delay in milliseconds that is caught up. Longer ones are skipped.</summary>
    private const int MaxDelay = 1000;

    private readonly BlockingCollection<(long RoleId, int ProtoId, byte[] Body)> messages = [];
    private readonly Outbox outbox;

    private RefereeWorker(Letter onMessage) => outbox = new Outbox(onMessage);

    /// <summary>Starts the thread and returns the method that sends messages to it.</summary>
    /// <param name="cache">See <see cref="GameServer.Cache"/>.</param>
    /// <param name="onLogLine">Receives the log lines of this load context, and whether they are errors.</param>
    public static Letter StartWorker(string package, string? cache, Letter onMessage, Action<bool, string> onLogLine)
    {
        IsolatedLoadContext.ForwardLog(onLogLine);
        var worker = new RefereeWorker(onMessage);
        var thread = new Thread(() => worker.Run(package, cache)) { IsBackground = true, Name = nameof(Referee) };
        thread.Start();
        return (roleId, protoId, body) =>
        {
            worker.messages.Add((roleId, protoId, body));
            if (protoId == StopMessage)
            {
                thread.Join(IsolatedLoadContext.MaxUnloadTime);
            }
        };
    }

    private void Run(string package, string? cache)
    {
        try
        {
            using var simulation = new SeededBattle(package, cache);
            while (messages.Take() is { ProtoId: not StopMessage } message)
            {
                if (message.ProtoId == ProtoIdDefine.FIGHT_ENTER)
                {
                    var battle = new RefereedBattle(simulation, ProtobufNetUtil.Decode<S2CFightEnter>(message.Body), outbox);
                    RunBattle(battle);
                    battle.End();
                }
            }
        }
        catch (Exception error)
        {
            // End the match, so that the players don't wait for a failed referee.
            EngineLog.Exception(error, nameof(Referee));
            outbox.Add(0, ProtoIdDefine.FIGHT_FINISHED, new S2CFightFinished());
            outbox.Send();
        }
    }

    private void RunBattle(RefereedBattle battle)
    {
        var clock = Stopwatch.StartNew();
        var nextFrameTime = 0L;
        for (var frame = 1; ; frame++)
        {
            nextFrameTime = Math.Max(nextFrameTime + FrameMilliseconds, clock.ElapsedMilliseconds - MaxDelay);
            while (messages.TryTake(out var message, (int)Math.Max(0, nextFrameTime - clock.ElapsedMilliseconds)))
            {
                if (message.ProtoId == StopMessage)
                {
                    messages.Add(message); // for Run(), which then ends the thread
                    return;
                }

                if (message.ProtoId == ProtoIdDefine.FIGHT_FINISHED)
                {
                    return;
                }

                try
                {
                    battle.DispatchRequest(message.RoleId, message.ProtoId, message.Body);
                }
                catch (Exception error)
                {
                    // Ignore invalid messages of a player, so that they can't end the battle.
                    EngineLog.Exception(error, $"{nameof(Referee)}, {MessageCatalogue.GetMessageName(message.ProtoId)}");
                }
            }

            battle.RunFrame();
            if (frame % FramesPerMessage == 0)
            {
                outbox.Send();
            }
        }
    }
}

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
    public const int Closing = 0;

    /// <summary>Message type that contains the replay. Sent right before the result.</summary>
    public const int Record = -1;

    private const int FrameMilliseconds = 33;

    /// <summary>
    /// Number of frames whose messages are sent together, because clients only accept a limited number per second.
    /// </summary>
    private const int FramesInALetter = 3;

    /// <summary>Longest delay in milliseconds that is caught up. Longer ones are skipped.</summary>
    private const int LongestDelay = 1000;

    private readonly BlockingCollection<(long RoleId, int ProtoId, byte[] Body)> letters = [];
    private readonly Outbox outbox;

    private RefereeWorker(Letter answer) => outbox = new Outbox(answer);

    /// <summary>Starts the thread and returns the method that sends messages to it.</summary>
    /// <param name="cache">See <see cref="GameServer.Cache"/>.</param>
    /// <param name="log">Receives the log lines of this load context, and whether they are errors.</param>
    public static Letter Open(string package, string? cache, Letter answer, Action<bool, string> log)
    {
        IsolatedLoadContext.Log(log);
        var worker = new RefereeWorker(answer);
        var thread = new Thread(() => worker.Run(package, cache)) { IsBackground = true, Name = nameof(Referee) };
        thread.Start();
        return (roleId, protoId, body) =>
        {
            worker.letters.Add((roleId, protoId, body));
            if (protoId == Closing)
            {
                thread.Join(IsolatedLoadContext.LongestEnd);
            }
        };
    }

    private void Run(string package, string? cache)
    {
        try
        {
            using var world = new SeededBattle(package, cache);
            while (letters.Take() is { ProtoId: not Closing } letter)
            {
                if (letter.ProtoId == ProtoIdDefine.FIGHT_ENTER)
                {
                    var battle = new RefereedBattle(world, ProtobufNetUtil.Decode<S2CFightEnter>(letter.Body), outbox);
                    Fight(battle);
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

    private void Fight(RefereedBattle battle)
    {
        var clock = Stopwatch.StartNew();
        var next = 0L;
        for (var frame = 1; ; frame++)
        {
            next = Math.Max(next + FrameMilliseconds, clock.ElapsedMilliseconds - LongestDelay);
            while (letters.TryTake(out var letter, (int)Math.Max(0, next - clock.ElapsedMilliseconds)))
            {
                if (letter.ProtoId == Closing)
                {
                    letters.Add(letter); // belongs to the next battle
                    return;
                }

                if (letter.ProtoId == ProtoIdDefine.FIGHT_FINISHED)
                {
                    return;
                }

                try
                {
                    battle.Take(letter.RoleId, letter.ProtoId, letter.Body);
                }
                catch (Exception error)
                {
                    // Ignore invalid messages of a player, so that they can't end the battle.
                    EngineLog.Exception(error, $"{nameof(Referee)}, {MessageCatalogue.NameOf(letter.ProtoId)}");
                }
            }

            battle.RunFrame();
            if (frame % FramesInALetter == 0)
            {
                outbox.Send();
            }
        }
    }
}

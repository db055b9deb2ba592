using System.Collections.Concurrent;
using System.Diagnostics;
using FleetEngine;
using PB;
using Letter = System.Action<long, int, byte[]>;

namespace FleetClient.LocalServer;

/// <summary>
/// The referee's own thread, in the world that is his alone: takes the letters of the players as they come, and lets
/// the battle go on as time does.
/// </summary>
internal sealed class RefereeWorker
{
    /// <summary>The kind of letter that ends the work.</summary>
    public const int Closing = 0;

    /// <summary>The kind of answer that holds the record of the whole battle. It comes just ahead of the result.</summary>
    public const int Record = -1;

    private const int FrameMilliseconds = 33;

    /// <summary>Frames whose answers leave together: clients take in only so many messages a second.</summary>
    private const int FramesInALetter = 3;

    /// <summary>Time that he leaves out rather than to run after it.</summary>
    private const int LongestDelay = 1000;

    private readonly BlockingCollection<(long RoleId, int ProtoId, byte[] Body)> letters = [];
    private readonly Outbox outbox;

    private RefereeWorker(Letter answer) => outbox = new Outbox(answer);

    /// <summary>Opens one, and returns where letters to it go.</summary>
    /// <param name="cache">See <see cref="GameServer.Cache"/>.</param>
    /// <param name="log">Takes the lines of this world's log, and whether they tell of errors.</param>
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
            // The players need not wait for him.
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
                    letters.Add(letter); // for the next who asks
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
                    // One player's nonsense ends no battle.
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

using System.Globalization;
using Orv;

namespace FleetClient.Inspect.Framework;

public sealed class RunWaitsCommand : ICommand
{
    public string Name => "framework waits";

    public string Arguments => "MS...";

    public string Summary => "Waits for each time in turn, like battle code, and prints the logic frame in which each wait ends.";

    public void Run(string[] arguments, TextWriter output)
    {
        var times = arguments.Select(Read).ToArray();
        Game.EventSystem.Add(typeof(Game).Assembly);
        var counter = Game.Scene.AddComponent<StateFrameComponent>();
        var timers = Game.Scene.AddComponent<StateFrameTimerComponent>();
        var isDone = false;
        WaitForAll().Coroutine();
        while (!isDone)
        {
            Game.FixedUpdate();
        }

        Game.Close();

        async OrvTask WaitForAll()
        {
            foreach (var ms in times)
            {
                await timers.WaitAsync(ms);
                output.WriteLine($"{ms,6} ms  frame {counter.CurrentFrame,5}  {counter.CurrentTime,7} ms of battle");
            }

            isDone = true;
        }
    }

    private static long Read(string text) =>
        long.TryParse(text, CultureInfo.InvariantCulture, out var ms) && ms >= 0
            ? ms
            : throw new UsageException($"'{text}' is not a time in milliseconds.");
}

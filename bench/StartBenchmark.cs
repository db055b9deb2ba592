using System.Diagnostics;
using System.Text.RegularExpressions;
using FleetEngine;
using FleetEngine.Desktop;

namespace FleetClient.Bench;

/// <summary>
/// Time from the start of the process to the title screen, with all content installed. Baseline: the first frame of an
/// empty window of the same size. Both run as separate processes and need a display.
/// </summary>
public sealed partial class StartBenchmark : IBenchmark
{
    private const int Rounds = 7;
    private const string Game = "out/game/FleetClient.Game.dll";

    public void Run(ResultTable table)
    {
        if (!File.Exists(Game) || !File.Exists(Path.Combine(Folders.FindPackage(), ApplicationAssets.PackageFile)))
        {
            table.Add("the start of the game", "not measured: run ./play first");
            return;
        }

        try
        {
            Display.ThrowIfUnavailable();
        }
        catch (NoDisplayException)
        {
            table.Add("the start of the game", "skipped: there is no display");
            return;
        }

        var (windowSeconds, gameSeconds, memory) = (double.MaxValue, double.MaxValue, 0);
        for (var i = 0; i < Rounds; i++)
        {
            windowSeconds =
                Math.Min(windowSeconds, MeasureStart(typeof(StartBenchmark).Assembly.Location, EmptyWindow.Argument).Seconds);
            var (seconds, remainingOutput) = MeasureStart(Game, "--no-splash", "--measure");
            gameSeconds = Math.Min(gameSeconds, seconds);
            memory = Math.Max(memory, int.Parse(MegabytesPattern.Match(remainingOutput).Groups[1].Value));
        }

        table.Add(
            "from nothing to the title / an empty window", $"{gameSeconds:0.00} s / {windowSeconds:0.00} s",
            $"at most {3 * windowSeconds:0.00} s");
        table.Add("the most memory during the start", $"{memory} MB");
    }

    [GeneratedRegex("([0-9]+) MB")]
    private static partial Regex MegabytesPattern { get; }

    /// <summary>Seconds until a program prints that it is ready, and the output after that.</summary>
    private static (double Seconds, string After) MeasureStart(params string[] arguments)
    {
        var start = Stopwatch.GetTimestamp();
        using var process = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true })!;
        while (process.StandardOutput.ReadLine() is { } line)
        {
            if (line.StartsWith("The "))
            {
                var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
                var remainingOutput = process.StandardOutput.ReadToEnd();
                process.WaitForExit();
                return (seconds, remainingOutput);
            }
        }

        throw new InvalidOperationException($"{string.Join(' ', arguments)} has ended before it was ready.");
    }
}

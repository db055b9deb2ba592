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

        var (empty, game, memory) = (double.MaxValue, double.MaxValue, 0);
        for (var i = 0; i < Rounds; i++)
        {
            empty = Math.Min(empty, Measure(typeof(StartBenchmark).Assembly.Location, EmptyWindow.Word).Seconds);
            var (seconds, after) = Measure(Game, "--no-splash", "--measure");
            game = Math.Min(game, seconds);
            memory = Math.Max(memory, int.Parse(Megabytes.Match(after).Groups[1].Value));
        }

        table.Add(
            "from nothing to the title / an empty window", $"{game:0.00} s / {empty:0.00} s",
            $"at most {3 * empty:0.00} s");
        table.Add("the most memory during the start", $"{memory} MB");
    }

    [GeneratedRegex("([0-9]+) MB")]
    private static partial Regex Megabytes { get; }

    /// <summary>Seconds until a program prints that it is ready, and the output after that.</summary>
    private static (double Seconds, string After) Measure(params string[] words)
    {
        var start = Stopwatch.GetTimestamp();
        using var process = Process.Start(new ProcessStartInfo("dotnet", words) { RedirectStandardOutput = true })!;
        while (process.StandardOutput.ReadLine() is { } line)
        {
            if (line.StartsWith("The "))
            {
                var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
                var rest = process.StandardOutput.ReadToEnd();
                process.WaitForExit();
                return (seconds, rest);
            }
        }

        throw new InvalidOperationException($"{string.Join(' ', words)} has ended before it was ready.");
    }
}

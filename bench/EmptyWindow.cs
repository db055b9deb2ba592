using Raylib_cs;

namespace FleetClient.Bench;

/// <summary>Baseline for the game's start: opens an empty window. Runs in a separate process.</summary>
internal static class EmptyWindow
{
    /// <summary>Command-line argument that starts this baseline.</summary>
    public const string Argument = "empty-window";

    public static void Show()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.InitWindow(1280, 720, "");
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        Raylib.EndDrawing();
        Console.WriteLine("The window is there.");
        Raylib.CloseWindow();
    }
}

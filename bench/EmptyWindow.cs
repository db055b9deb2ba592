using Raylib_cs;

namespace FleetClient.Bench;

/// <summary>The least that any program with a window has to do, for comparison. Runs in a process of its own.</summary>
internal static class EmptyWindow
{
    /// <summary>Asks the program for it.</summary>
    public const string Word = "empty-window";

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

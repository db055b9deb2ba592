using static FleetClient.Game.Steps;

namespace FleetClient.Game;

/// <summary>The way of the tour. A new screen of the game gets its station here.</summary>
internal static class Road
{
    public static IReadOnlyList<Station> Stations { get; } =
    [
        new("title", See("GameName")),
        new("title-again", Press("ReturnButton"), See("GameName")),
    ];
}

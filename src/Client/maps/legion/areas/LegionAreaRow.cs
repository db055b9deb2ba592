namespace FleetClient;

/// <summary>What both kinds of war tell of an area in their tables.</summary>
/// <param name="Id">The area's number.</param>
/// <param name="Name">In the player's language.</param>
/// <param name="Capital">The area's main galaxy, or 0.</param>
/// <param name="Border">JSON: the corners of its outline, each as row and column.</param>
/// <param name="NamePosition">Row and column of its name.</param>
public readonly record struct LegionAreaRow(int Id, string? Name, int Capital, string? Border, int[]? NamePosition);

namespace FleetClient;

/// <summary>Columns that the area tables of both legion wars have in common.</summary>
/// <param name="Id">Area id.</param>
/// <param name="Name">Name in the player's language.</param>
/// <param name="Capital">Id of the area's main galaxy, or 0.</param>
/// <param name="Border">Corners of the outline as JSON: an array of [row, column].</param>
/// <param name="NamePosition">Row and column at which the name is shown.</param>
public readonly record struct LegionAreaRow(int Id, string? Name, int Capital, string? Border, int[]? NamePosition);

namespace FleetClient.Game;

/// <summary>A place on the tour: what a player does to get there, and sees when it is reached.</summary>
/// <param name="Name">Names the picture.</param>
/// <param name="Steps">Taken one after the other; see <see cref="Steps"/>.</param>
internal sealed record PlaythroughStep(string Name, params Func<Visitor, Task>[] Steps);

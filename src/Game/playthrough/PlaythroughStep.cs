namespace FleetClient.Game;

/// <summary>A step of the automatic playthrough, which ends with a screenshot.</summary>
/// <param name="Name">Name of the screenshot.</param>
/// <param name="Actions">Actions to perform in order; see <see cref="PlaythroughSteps"/>.</param>
internal sealed record PlaythroughStep(string Name, params Func<Visitor, Task>[] Actions);

namespace FleetEngine;

/// <summary>
/// What an engine runs on. Headless devices are the defaults; a desktop puts its own in their place, here and nowhere
/// else.
/// </summary>
public sealed class EngineServices
{
    public IWindow Window { get; init; } = new HeadlessWindow();

    public IInputSource Input { get; init; } = new HeadlessInput();

    public IAudioOutput Audio { get; init; } = new SilentOutput();

    public IGraphicsDevice Graphics { get; init; } = new HeadlessGraphics();

    public required Folders Folders { get; init; }

    public string ProductName { get; init; } = "FleetClient";

    /// <summary>Run after the engine is ready and before the first scene is loaded.</summary>
    public IReadOnlyList<Action> StartHooks { get; init; } = [];
}

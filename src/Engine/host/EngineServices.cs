namespace FleetEngine;

/// <summary>
/// What an engine runs on. Headless devices are the defaults; a desktop puts its own in their place, here and nowhere
/// else.
/// </summary>
public sealed record EngineServices
{
    public IWindow Window { get; init; } = new HeadlessWindow();

    public IInputSource Input { get; init; } = new HeadlessInput();

    public IAudioOutput Audio { get; init; } = new SilentOutput();

    public IGraphicsDevice Graphics { get; init; } = new HeadlessGraphics();

    public required Folders Folders { get; init; }

    public string ProductName { get; init; } = "FleetClient";

    /// <summary>
    /// Loaded at the start when there is one of this name; none for tools that make their own objects.
    /// </summary>
    public string? FirstScene { get; init; } = Scenes.FirstScene;

    /// <summary>Run after the engine is ready and before the first scene is loaded.</summary>
    public IReadOnlyList<Action> StartHooks { get; init; } = [];
}

namespace FleetEngine;

/// <summary>Platform services of the engine. The defaults are headless; the desktop version replaces them here.</summary>
public sealed record EngineServices
{
    public IWindow Window { get; init; } = new HeadlessWindow();

    public IInputSource Input { get; init; } = new HeadlessInput();

    public IAudioOutput Audio { get; init; } = new NullAudioOutput();

    public IGraphicsDevice Graphics { get; init; } = new HeadlessGraphics();

    public required Folders Folders { get; init; }

    public string ProductName { get; init; } = "FleetClient";

    /// <summary>
    /// Name of the scene that is loaded at the start, if it exists. Null for tools that create their own objects.
    /// </summary>
    public string? FirstScene { get; init; } = Scenes.FirstScene;

    /// <summary>Called when the engine is ready, before the first scene is loaded.</summary>
    public IReadOnlyList<Action> StartHooks { get; init; } = [];
}

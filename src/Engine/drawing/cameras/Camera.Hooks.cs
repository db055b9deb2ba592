namespace FleetEngine;

/// <summary>Steps after a camera has drawn everything: image effects, command lists, then callbacks.</summary>
public sealed partial class Camera
{
    private readonly List<CommandList> commandLists = [];
    private readonly List<IImageEffect> effects = [];

    /// <summary>
    /// Raised after a camera has drawn everything. Handlers can add to the image with <see cref="ImmediateDrawing"/>. Components
    /// should implement <see cref="ICameraRendered"/> instead.
    /// </summary>
    public static event Action<Camera>? Finished;

    /// <summary>True for a camera through which developers inspect the scene, in addition to the main camera.</summary>
    public bool IsSceneView { get; set; }

    /// <summary>True if debug lines and shapes are drawn.</summary>
    public bool ShowsDebugShapes => IsSceneView || Owner.Tag == "MainCamera";

    /// <summary>Runs a command list after each image of this camera, until it is removed.</summary>
    public void AddCommands(CommandList commandList) => commandLists.Add(commandList);

    public void RemoveCommands(CommandList? commandList)
    {
        if (commandList is not null)
        {
            commandLists.Remove(commandList);
        }
    }

    internal static void ClearListeners() => Finished = null;

    internal void RunHooks(DrawingSystem system)
    {
        effects.Clear();
        Owner.GetComponents(effects);
        foreach (var effect in effects)
        {
            if (effect is Component { IsActiveAndEnabled: true } && effect.DownsampleFactor > 0)
            {
                Run(effect, system);
            }
        }

        for (var i = 0; i < commandLists.Count; i++)
        {
            using var execution = new CommandListExecutor(system, this);
            var commandList = commandLists[i];
            EngineHost.RunAndLogErrors(() => commandList.RunCommands(execution));
        }

        ImmediateDrawing.Reset();
        Callbacks.Raise(Finished, this);
        EngineHost.Current.Ticks.RunImageDrawn(this);
        system.DebugLines.Draw(this);
    }

    private void Run(IImageEffect effect, DrawingSystem system)
    {
        var source = system.CopyImage(this, effect.DownsampleFactor);
        system.EffectCamera = this;
        try
        {
            effect.OnRenderImage(source, Target);
        }
        catch (Exception error)
        {
            EngineLog.Exception(error, effect.ToString());
        }

        system.EffectCamera = null;
        RenderTexture.Release(source);
    }
}

namespace FleetEngine;

/// <summary>Steps after a camera has drawn everything: image effects, command lists, then callbacks.</summary>
public sealed partial class Camera
{
    private readonly List<CommandList> commands = [];
    private readonly List<IPictureEffect> effects = [];

    /// <summary>
    /// Raised after a camera has drawn everything. Handlers can add to the image with <see cref="Immediate"/>. Components
    /// should implement <see cref="ICameraRendered"/> instead.
    /// </summary>
    public static event Action<Camera>? Finished;

    /// <summary>True for a camera through which developers inspect the scene, in addition to the main camera.</summary>
    public bool IsSceneView { get; set; }

    /// <summary>True if debug lines and shapes are drawn.</summary>
    public bool ShowsDebugShapes => IsSceneView || Owner.Tag == "MainCamera";

    /// <summary>Runs a command list after each image of this camera, until it is removed.</summary>
    public void AddCommands(CommandList list) => commands.Add(list);

    public void RemoveCommands(CommandList? list)
    {
        if (list is not null)
        {
            commands.Remove(list);
        }
    }

    internal static void ForgetListeners() => Finished = null;

    internal void RunHooks(DrawingSystem system)
    {
        effects.Clear();
        Owner.GetComponents(effects);
        foreach (var effect in effects)
        {
            if (effect is Component { IsActiveAndEnabled: true } && effect.Shrinking > 0)
            {
                Run(effect, system);
            }
        }

        for (var i = 0; i < commands.Count; i++)
        {
            using var run = new CommandRun(system, this);
            var list = commands[i];
            EngineHost.Guard(() => list.Run(run));
        }

        Immediate.Begin();
        Callbacks.Raise(Finished, this);
        EngineHost.Current.Ticks.RunPicture(this);
        system.DebugLines.Draw(this);
    }

    private void Run(IPictureEffect effect, DrawingSystem system)
    {
        var source = system.CopyPicture(this, effect.Shrinking);
        system.EffectCamera = this;
        try
        {
            effect.OnPicture(source, Target);
        }
        catch (Exception error)
        {
            EngineLog.Exception(error, effect.ToString());
        }

        system.EffectCamera = null;
        RenderTexture.Release(source);
    }
}

namespace FleetEngine;

/// <summary>
/// What runs when the camera has drawn everything: its effects, its command lists, then all who want to be told.
/// </summary>
public sealed partial class Camera
{
    private readonly List<CommandList> commands = [];
    private readonly List<IPictureEffect> effects = [];

    /// <summary>
    /// Told after a camera has drawn everything; <see cref="Immediate"/> can add to its picture then. Components are
    /// told by <see cref="ICameraRendered"/>.
    /// </summary>
    public static event Action<Camera>? Finished;

    /// <summary>Whether developers look at the scene through it, without it being the main one.</summary>
    public bool IsSceneView { get; set; }

    /// <summary>Whether its picture has lines and shapes for looking into the game.</summary>
    public bool ShowsDebugShapes => IsSceneView || Owner.Tag == "MainCamera";

    /// <summary>The list runs after every picture of this camera until it is removed.</summary>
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

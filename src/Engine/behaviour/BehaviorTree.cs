namespace FleetEngine;

/// <summary>
/// Decides what its object does: runs the tasks of an asset once a frame, while it is enabled. What the tasks work on
/// are its variables. A disabled tree stops what runs and begins anew.
/// </summary>
public sealed class BehaviorTree : Component, IFrameUpdate
{
    private readonly Dictionary<string, object?> variables = [];
    private BehaviorTask? root;
    private bool isComplete;

    /// <summary>Setting it makes new tasks, which remember nothing.</summary>
    [Authored]
    public BehaviorAsset? Behavior
    {
        get;
        set
        {
            root?.Stop();
            field = value;
            root = value?.Root?.CopyFor(this);
            isComplete = false;
        }
    }

    /// <summary>Begins anew in the frame after its end.</summary>
    [Authored]
    public bool RestartWhenComplete { get; set; } = true;

    public void SetVariable(string name, object? value) => variables[name] = value;

    /// <summary>The variable, or null when there is none or it is something else.</summary>
    public T? GetVariable<T>(string name) where T : class => variables.GetValueOrDefault(name) as T;

    public void FrameUpdate()
    {
        if (root is not null && !isComplete)
        {
            isComplete = root.Run() != BehaviorResult.Running && !RestartWhenComplete;
        }
    }

    protected override void OnDisabled()
    {
        root?.Stop();
        isComplete = false;
    }
}

namespace FleetEngine;

/// <summary>
/// Controls its object through a behaviour tree, which runs once a frame while the component is enabled. Tasks get their
/// data from the tree's variables. Disabling the component cancels running tasks, and the tree then starts from the
/// beginning.
/// </summary>
public sealed class BehaviorTree : Component, IFrameUpdate
{
    private readonly Dictionary<string, object?> variables = [];
    private BehaviorTask? root;
    private bool isComplete;

    /// <summary>Asset that defines the tree's tasks. Setting it creates new tasks in their initial state.</summary>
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

    /// <summary>True to start again in the frame after the tree has completed.</summary>
    [Authored]
    public bool RestartWhenComplete { get; set; } = true;

    public void SetVariable(string name, object? value) => variables[name] = value;

    /// <summary>Value of a variable. Null if it doesn't exist or has another type.</summary>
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

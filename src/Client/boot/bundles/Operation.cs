using FleetEngine;

namespace vorpack;

/// <summary>
/// Base class of asynchronous operations that run over several frames. They don't throw; check <see cref="status"/> and
/// <see cref="error"/>. Main thread only.
/// </summary>
public abstract class Operation : IWait
{
    /// <summary>Raised once by <see cref="UpdateAll"/>, after the operation has succeeded or failed.</summary>
    public Action<Operation>? completed;

    /// <summary>All running operations, in the order in which they were started.</summary>
    public static List<Operation> Processing { get; } = [];

    public OperationStatus status { get; protected set; }

    /// <summary>Progress from 0 to 1.</summary>
    public float progress { get; protected set; }

    /// <summary>Error message; empty unless the operation failed.</summary>
    public string error { get; protected set; } = "";

    public bool isDone => status is OperationStatus.Success or OperationStatus.Failed;

    /// <summary>Completes when the operation ends, whether it succeeded or failed.</summary>
    public Task Task => isDone ? Task.CompletedTask : Callbacks.WaitForNextCall(ref completed);

    public virtual void Start()
    {
        status = OperationStatus.Processing;
        Process(this);
    }

    /// <summary>Starts the operation. If that throws, for example because a file is locked, it counts as failed.</summary>
    public void Begin()
    {
        try
        {
            Start();
        }
        catch (Exception exception)
        {
            Finish(exception.Message);
        }
    }

    /// <summary>Stops the operation early. It then counts as failed.</summary>
    public void Cancel() => Finish("User Cancel.");

    /// <summary>Adds an operation to the running ones, which are updated every frame. Doesn't change its status.</summary>
    public static void Process(Operation operation)
    {
        if (!Processing.Contains(operation))
        {
            Processing.Add(operation);
        }
    }

    /// <summary>Updates the running operations until the time limit of this frame is reached.</summary>
    public static void UpdateAll()
    {
        for (var i = 0; i < Processing.Count && !Updater.busy; i++)
        {
            var operation = Processing[i];
            operation.TryUpdate();
            if (operation.isDone && Processing.Remove(operation))
            {
                i--;
                Callbacks.RaiseOnce(ref operation.completed, operation);
            }
        }

        InstantiateObject.UpdateObjects();
    }

    public static void ClearAll()
    {
        Processing.Clear();
        InstantiateObject.ClearObjects();
    }

    bool IWait.KeepWaiting() => !isDone;

    /// <summary>Performs one step. Called once per frame until the operation is done.</summary>
    protected virtual void Update()
    {
    }

    protected void Finish(string? errorMessage = null)
    {
        error = errorMessage ?? "";
        status = error.Length == 0 ? OperationStatus.Success : OperationStatus.Failed;
        progress = 1f;
    }

    private void TryUpdate()
    {
        if (isDone)
        {
            return;
        }

        try
        {
            Update();
        }
        catch (Exception exception)
        {
            Finish(exception.Message);
        }
    }
}

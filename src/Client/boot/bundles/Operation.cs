using FleetEngine;

namespace vorpack;

/// <summary>
/// Work of the library that goes on over some frames. It raises nothing: <see cref="status"/> and <see cref="error"/>
/// tell how it ended. Main thread only.
/// </summary>
public abstract class Operation : IWait
{
    /// <summary>Told once, in the frame in which the operation is found done.</summary>
    public Action<Operation>? completed;

    /// <summary>The running ones, in the order in which they were started.</summary>
    public static List<Operation> Processing { get; } = [];

    public OperationStatus status { get; protected set; }

    /// <summary>0 to 1.</summary>
    public float progress { get; protected set; }

    /// <summary>Empty unless it failed.</summary>
    public string error { get; protected set; } = "";

    public bool isDone => status is OperationStatus.Success or OperationStatus.Failed;

    /// <summary>Ends with the operation, well or not.</summary>
    public Task Task => isDone ? Task.CompletedTask : Callbacks.Await(ref completed);

    public virtual void Start()
    {
        status = OperationStatus.Processing;
        Process(this);
    }

    /// <summary>Ends it before its time.</summary>
    public void Cancel() => Finish("User Cancel.");

    /// <summary>Joins the running operations with whatever status it has.</summary>
    public static void Process(Operation operation)
    {
        if (!Processing.Contains(operation))
        {
            Processing.Add(operation);
        }
    }

    /// <summary>Takes the running operations further, as long as there is time left in this frame.</summary>
    public static void UpdateAll()
    {
        for (var i = 0; i < Processing.Count && !Updater.busy; i++)
        {
            var operation = Processing[i];
            operation.Advance();
            if (operation.isDone && Processing.Remove(operation))
            {
                i--;
                Callbacks.Tell(ref operation.completed, operation);
            }
        }

        InstantiateObject.UpdateObjects();
    }

    public static void ClearAll()
    {
        Processing.Clear();
        InstantiateObject.ClearObjects();
    }

    bool IWait.Advance() => !isDone;

    /// <summary>One step of the work, once a frame until it is done.</summary>
    protected virtual void Update()
    {
    }

    protected void Finish(string? problem = null)
    {
        error = problem ?? "";
        status = error.Length == 0 ? OperationStatus.Success : OperationStatus.Failed;
        progress = 1f;
    }

    private void Advance()
    {
        if (isDone)
        {
            return;
        }

        try
        {
            Update();
        }
        catch (Exception problem)
        {
            Finish(problem.Message);
        }
    }
}

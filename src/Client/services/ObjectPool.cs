namespace FleetClient;

/// <summary>Object pool that reuses the most recently released element first. Logs misuse instead of throwing.</summary>
/// <typeparam name="T">Element type.</typeparam>
/// <typeparam name="U">Argument of the create callback; ignored when an idle element is reused.</typeparam>
public sealed class ObjectPool<T, U> where T : class
{
    private Stack<T> stack = new();
    private string name = "";
    private Func<U, T>? createCB;
    private Action<T>? releaseCB;
    private Action<Stack<T>>? destroyCB;

    /// <summary>Number of elements that this pool has created, idle or in use.</summary>
    public int AllNum { get; private set; }

    public int ActiveNum => AllNum - InactiveNum;

    public int InactiveNum => stack.Count;

    /// <summary>Sets the pool up. Call once before using it.</summary>
    /// <param name="name">Name for log messages.</param>
    /// <param name="createCB">Creates an element. Null uses the default constructor.</param>
    /// <param name="releaseCB">Called for every released element.</param>
    /// <param name="destroyCB">Called with the idle elements when the pool is destroyed.</param>
    public void Init(
        string name,
        Func<U, T>? createCB = null,
        Action<T>? releaseCB = null,
        Action<Stack<T>>? destroyCB = null) =>
        (this.name, this.createCB, this.releaseCB, this.destroyCB) = (name, createCB, releaseCB, destroyCB);

    public T Get(U data)
    {
        if (stack.TryPop(out var idle))
        {
            return idle;
        }

        var element = createCB is null ? Activator.CreateInstance<T>() : createCB(data);
        AllNum++;
        return element;
    }

    public void Release(T? element)
    {
        if (element is null)
        {
            Logger.LogErrorUnlimited("Object Pool Release : element == null");
            return;
        }

        foreach (var idle in stack)
        {
            if (ReferenceEquals(idle, element))
            {
                Logger.LogErrorUnlimited(
                    $"Object Pool Release : m_name({name}) : HashCode({element.GetHashCode()}) : "
                    + "already released to pool.");
                return;
            }
        }

        releaseCB?.Invoke(element);
        stack.Push(element);
    }

    /// <summary>Creates idle elements in advance. Impossible for pools with a create callback.</summary>
    public void PreCreate(int num)
    {
        if (createCB is not null)
        {
            Logger.LogErrorUnlimited("Object Pool Pre Create : not support");
            return;
        }

        for (var i = 0; i < num; i++)
        {
            stack.Push(Activator.CreateInstance<T>());
            AllNum++;
        }
    }

    /// <summary>Destroys the pool. Logs elements that were never released, unless the client is shutting down.</summary>
    public void Destroy()
    {
        if (ClientState.HaveInit)
        {
            if (ActiveNum >= 1)
            {
                Logger.LogErrorUnlimited($"Object Pool Destroy : ({name}) : 还有没被回收的对象 ({ActiveNum})");
            }
            else if (AllNum < InactiveNum)
            {
                Logger.LogErrorUnlimited($"Object Pool Destroy : ({name}) : 数据统计错误");
            }
        }

        destroyCB?.Invoke(stack);
        stack = new Stack<T>();
        AllNum = 0;
    }
}

namespace FleetClient;

/// <summary>
/// Keeps released elements and hands the youngest out first. Misuse is reported in the log and never thrown.
/// </summary>
/// <typeparam name="T">What is pooled.</typeparam>
/// <typeparam name="U">What the create callback is told; ignored when an idle element serves.</typeparam>
public sealed class ObjectPool<T, U> where T : class
{
    private Stack<T> stack = new();
    private string name = "";
    private Func<U, T>? createCB;
    private Action<T>? releaseCB;
    private Action<Stack<T>>? destroyCB;

    /// <summary>How many elements this pool has created.</summary>
    public int AllNum { get; private set; }

    public int ActiveNum => AllNum - InactiveNum;

    public int InactiveNum => stack.Count;

    /// <param name="name">For messages only.</param>
    /// <param name="createCB">Without one, elements come from their constructor.</param>
    /// <param name="releaseCB">Told of every element that comes back.</param>
    /// <param name="destroyCB">Given the idle elements when the pool is destroyed.</param>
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

    /// <summary>Fills the pool in advance; only for elements that come from their constructor.</summary>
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

    /// <summary>Ends the pool. While the client runs, elements still out are reported.</summary>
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

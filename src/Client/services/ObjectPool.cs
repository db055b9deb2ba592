namespace FleetClient;

/// <summary>Object pool that reuses the most recently released element first. Logs misuse instead of throwing.</summary>
/// <typeparam name="T">Element type.</typeparam>
/// <typeparam name="U">Argument of the create callback; ignored when an idle element is reused.</typeparam>
public sealed class ObjectPool<T, U> where T : class
{
    private Stack<T> idleElements = new();
    private string name = "";
    private Func<U, T>? createElement;
    private Action<T>? onRelease;
    private Action<Stack<T>>? onDestroy;

    /// <summary>Number of elements that this pool has created, idle or in use.</summary>
    public int AllNum { get; private set; }

    public int ActiveNum => AllNum - InactiveNum;

    public int InactiveNum => idleElements.Count;

    /// <summary>Sets the pool up. Call once before using it.</summary>
    /// <param name="name">Name for log messages.</param>
    /// <param name="createElement">Creates an element. Null uses the default constructor.</param>
    /// <param name="onRelease">Called for every released element.</param>
    /// <param name="onDestroy">Called with the idle elements when the pool is destroyed.</param>
    public void Init(
        string name,
        Func<U, T>? createElement = null,
        Action<T>? onRelease = null,
        Action<Stack<T>>? onDestroy = null) =>
        (this.name, this.createElement, this.onRelease, this.onDestroy) = (name, createElement, onRelease, onDestroy);

    public T Get(U argument)
    {
        if (idleElements.TryPop(out var idleElement))
        {
            return idleElement;
        }

        var element = createElement is null ? Activator.CreateInstance<T>() : createElement(argument);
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

        foreach (var idleElement in idleElements)
        {
            if (ReferenceEquals(idleElement, element))
            {
                Logger.LogErrorUnlimited(
                    $"Object Pool Release : m_name({name}) : HashCode({element.GetHashCode()}) : "
                    + "already released to pool.");
                return;
            }
        }

        onRelease?.Invoke(element);
        idleElements.Push(element);
    }

    /// <summary>Creates idle elements in advance. Impossible for pools with a create callback.</summary>
    public void PreCreate(int count)
    {
        if (createElement is not null)
        {
            Logger.LogErrorUnlimited("Object Pool Pre Create : not support");
            return;
        }

        for (var i = 0; i < count; i++)
        {
            idleElements.Push(Activator.CreateInstance<T>());
            AllNum++;
        }
    }

    /// <summary>Destroys the pool. Logs elements that were never released, unless the client is shutting down.</summary>
    public void Destroy()
    {
        if (ClientState.IsInitialized)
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

        onDestroy?.Invoke(idleElements);
        idleElements = new Stack<T>();
        AllNum = 0;
    }
}

namespace FleetClient;

/// <summary>
/// Controller of a panel. Stores parameters that are set before the panel opens and data that must survive its closing.
/// Exists until <see cref="UIControlManager.ClearCtrl"/> or the end of the client.
/// </summary>
public abstract class BaseCtrl
{
    public bool IsInit { get; private set; }

    /// <summary>Initialises the controller. Called once, with the parameters of the first request.</summary>
    public virtual void Init(params object?[] args) => IsInit = true;

    public virtual void Update()
    {
    }

    public virtual void Destroy() => IsInit = false;

    /// <summary>
    /// Passes parameters to the panel. Does nothing by default: override the overloads that the panel supports.
    /// </summary>
    public virtual void SetParm<T1>(T1 t1)
    {
    }

    /// <inheritdoc cref="SetParm{T1}"/>
    public virtual void SetParm<T1, T2>(T1 t1, T2 t2)
    {
    }

    /// <inheritdoc cref="SetParm{T1}"/>
    public virtual void SetParm<T1, T2, T3>(T1 t1, T2 t2, T3 t3)
    {
    }
}

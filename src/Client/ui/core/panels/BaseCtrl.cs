namespace FleetClient;

/// <summary>
/// What a panel knows beyond its own life: its parameters, which come before it opens, and what has to stay when it
/// closes. It goes with <see cref="UIControlManager.ClearCtrl"/> or with the client.
/// </summary>
public abstract class BaseCtrl
{
    public bool IsInit { get; private set; }

    /// <summary>Called once, with the parameters of whoever asked for it first.</summary>
    public virtual void Init(params object?[] objects) => IsInit = true;

    public virtual void Update()
    {
    }

    public virtual void Destroy() => IsInit = false;

    /// <summary>A parameter for the panel. Controllers override the forms that they understand.</summary>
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

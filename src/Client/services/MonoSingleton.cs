using FleetEngine;

namespace FleetClient;

/// <summary>Singleton component: found in the loaded scenes or created on first access.</summary>
public abstract class MonoSingleton<T> : Component, ISingleton, IApplicationEvents where T : MonoSingleton<T>, new()
{
    protected static T? m_instance;
    protected static bool mOnApplicationQuit;

    /// <summary>The instance, found or created on first access. Null after the application has begun to quit.</summary>
    public static T? Instance
    {
        get
        {
            if (!Exists(m_instance) && !mOnApplicationQuit)
            {
                m_instance = MonoSingletonCreator.CreateMonoSingleton<T>();
            }

            return m_instance;
        }
    }

    public static bool IsApplicationQuit => mOnApplicationQuit;

    public virtual void OnSingletonInit()
    {
    }

    public virtual void Dispose() => Destroy(Owner);

    void IApplicationEvents.OnPause(bool isPaused)
    {
    }

    void IApplicationEvents.OnFocus(bool isFocused)
    {
    }

    public virtual void OnQuit()
    {
        mOnApplicationQuit = true;
        if (Exists(m_instance))
        {
            Destroy(m_instance.Owner);
            m_instance = null;
        }
    }

    protected override void OnDestroyed() => m_instance = null;
}

namespace FleetClient;

/// <summary>Object pools of device buttons, one for each way of aiming.</summary>
public abstract class SkillBtnPool<TPool, TButton> : BaseSingleton<TPool>
    where TPool : SkillBtnPool<TPool, TButton>
    where TButton : OperCommandBaseSkillBtn
{
    private readonly Dictionary<TacticalLaunchTypeEnum, ObjectPool<TButton, TacticalLaunchTypeEnum>> m_objectPoolDic =
        new(20);

    public TButton Get(TacticalLaunchTypeEnum tacticalLaunchType)
    {
        if (!m_objectPoolDic.TryGetValue(tacticalLaunchType, out var pool))
        {
            m_objectPoolDic[tacticalLaunchType] = pool = new ObjectPool<TButton, TacticalLaunchTypeEnum>();
            pool.Init(typeof(TPool).Name, CreateCB, static button => button.Recycle(), static idleButtons =>
            {
                foreach (var button in idleButtons)
                {
                    button.Destroy();
                }
            });
        }

        return pool.Get(tacticalLaunchType);
    }

    public void Release(TButton button) =>
        m_objectPoolDic.GetValueOrDefault(button.TacticalLaunchType)?.Release(button);

    /// <summary>
    /// Destroys all idle buttons. Called when the panel is destroyed; the pool can be used again afterwards.
    /// </summary>
    public override void Destroy()
    {
        foreach (var pool in m_objectPoolDic.Values)
        {
            pool.Destroy();
        }

        m_objectPoolDic.Clear();
    }

    protected abstract TButton CreateCB(TacticalLaunchTypeEnum tacticalLaunchType);
}

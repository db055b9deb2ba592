using PB;

namespace FleetClient;

/// <summary>How a kind of battle goes from one state to the next, and how it ends. Heirs differ in what they say.</summary>
public class BaseProcessor(BattleNetTypeEnum battleNetType)
{
    protected BattleNetTypeEnum m_battleNetType { get; private set; } = battleNetType;

    public virtual void Destroy() => m_battleNetType = BattleNetTypeEnum.None;

    public virtual void LoadComplete()
    {
    }

    public virtual void OpeningEnd()
    {
    }

    public virtual void PreparedEnd()
    {
    }

    public virtual void ReadiedEnd()
    {
    }

    /// <summary>The judge has ended the battle.</summary>
    public virtual void OnSimProtoEndBattle()
    {
    }

    public virtual void HandleBMEndingSS()
    {
    }

    public virtual void HandleBMEndSS()
    {
    }

    public virtual void Reset()
    {
    }

    /// <summary>A recorded battle begins.</summary>
    public virtual void StartLOG(int currentFrame)
    {
    }

    /// <summary>What was recorded in one step.</summary>
    public virtual void UpdateLOG(LogFrame logFrame)
    {
    }

    public virtual void UpdateHitTargetData(HitTargetData hitTargetData)
    {
    }

    public virtual void HandleFightShipCollide(int attackerSPEI, int targetSPEI)
    {
    }
}

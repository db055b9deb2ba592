using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>
/// Judges battles that the client runs by itself, as the game server judges the others. It is asked through
/// <see cref="ProcessorManager"/> alone and answers by events, before the request returns.
/// </summary>
public sealed class LocalServerManager : BaseManager<LocalServerManager>
{
    public void Init(Transform? parentTran)
    {
    }

    /// <summary>Gives everything back what it had at the beginning.</summary>
    public void Reset()
    {
    }

    public void C2SFightOperate(C2SFightOperate request)
    {
    }

    public void C2SFightHitTarget(C2SFightHitTarget request)
    {
    }

    public void C2SFightTimeScale(C2SFightTimeScale request)
    {
    }

    public void C2SFightShipCollide(C2SFightShipCollide request)
    {
    }

    public void C2SFightElementCollide(C2SFightElementCollide request)
    {
    }

    public void C2SFightLockTarget(C2SFightLockTarget request)
    {
    }

    public void C2SDroneFly(C2SDroneFly request)
    {
    }

    /// <summary>The record of a device that a drone or satellite carries.</summary>
    /// <param name="parentBaseDevice">The device that has sent it out; none for others.</param>
    public FightDevice? CreateFightDevice(int deviceId, int ownerEI, BaseDevice? parentBaseDevice) => null;

    /// <summary>Brings in a group of the enemy plan.</summary>
    public void S2CNpcSPEquip(int groundId)
    {
    }

    public void AddBuff(int spEI, int buffId, int releaseEI)
    {
    }
}

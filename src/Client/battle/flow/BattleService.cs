/*
 * Answers each call by asking the battle's singletons at that moment. It holds no state of its
 * own, so two calls in a row may give different answers.
 */
using Orv;
using PB;

namespace FleetClient;

/// <summary>State of the current battle, for folders that can't reference the battle code.</summary>
public sealed class BattleService : IBattleService
{
    public S2CFightEnter? EnterMessage => BattleRDataManager.Instance.GetS2CFightEnter();

    public bool IsEntered => BattleManager.Instance.IsEnterBattle;

    /// <summary>
    /// IsOver is already true in the Ending state, so the need for a server ends when the battle is
    /// decided, not when the player leaves.
    /// </summary>
    public bool NeedsServer => IsEntered && !IsOver && !BattleRDataManager.Instance.IsLOGMode
        && BattleRDataManager.Instance.GetFightType() is not (FightType.DeviceShow or FightType.Test);

    public bool IsGuide => BattleRDataManager.Instance.IsInBattleType(FightType.Guide);

    public bool IsOver => BattleManager.Instance.IsBattleEnd();

    public void ClearEnterMessage() => BattleRDataManager.Instance.SetS2CFightEnter(null);

    public bool HasListener(int protoId) => MonoBridge.Instance.IsNeedDispatchToHotfix(protoId);

    public void Dispatch(int protoId, byte[] body) => MonoBridge.Instance.DispatchMessage(protoId, body);

    public void Abort() => BattleLoadManager.Instance.EndBattleOnly();
}

/*
 * Shows the area while the battle is in a deployment state and hides it in all others. The
 * constructor subscribes to StateChanged, whose handler does most of the work, and Update is a
 * second way to hide the area once fighting has begun. Destroy has to be called to end the
 * subscription.
 */
using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>Marks the player's deployment area until the fight starts. Not used in replays.</summary>
public sealed class EmbattleComp
{
    private readonly Transform? m_ownSideEmbattleAreaTran;

    /// <summary>True until the area has been shown or hidden for the first time.</summary>
    private bool m_isUpdate = true;

    public EmbattleComp(Transform parent)
    {
        var root = RootObject.Create("Embattle", parent);
        m_ownSideEmbattleAreaTran = BattlefieldFactory.Create("EmbattleArea_Pre", root.Transform);
        BattleEvents.StateChanged.Listen(OnBattleStateChange);
    }

    private static bool IsDeploying => BattleManager.Instance is var battle
        && (battle.IsInState(BattleManagerStateIdEnum.OpeningEnd) || battle.IsInState(BattleManagerStateIdEnum.Prepare)
            || battle.IsInState(BattleManagerStateIdEnum.Readied));

    public void Update()
    {
        // Checked only on frames that FrameOptimizeManager picks, and no longer once the area has
        // been switched for the first time.
        if (m_isUpdate && FrameOptimizeManager.Instance.m_is16Frame
            && BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting))
        {
            ShowOrHideOwnSide(false);
        }
    }

    public void ShowOrHideOwnSide(bool isShow)
    {
        // Only a real change counts. The factory creates the area active, so showing it first
        // changes nothing and m_isUpdate stays true until it is hidden.
        if (EngineObject.Exists(m_ownSideEmbattleAreaTran) && m_ownSideEmbattleAreaTran.Owner.Active != isShow)
        {
            m_ownSideEmbattleAreaTran.Owner.Active = isShow;
            m_isUpdate = false;
        }
    }

    public void SetOwnSide(Vector3 pos, Vector3 dir, float length, float width)
    {
        if (m_ownSideEmbattleAreaTran is { } area)
        {
            (area.Position, area.LocalScale) = (pos, new Vector3(length, 1, width));
            area.Forward = dir;
        }
    }

    public void Destroy()
    {
        m_isUpdate = false;
        // Otherwise the event would keep this object alive and go on calling it after its battle.
        BattleEvents.StateChanged.Listen(OnBattleStateChange, isAdd: false);
    }

    private void OnBattleStateChange()
    {
        if (!IsDeploying)
        {
            // The handler runs at each state change, so this is also reached when the area is
            // hidden already; ShowOrHideOwnSide then does nothing.
            ShowOrHideOwnSide(false);
        }
        else if (BattleRDataManager.Instance is { m_battleRData: { } battle, IsLOGMode: false } battleData
            && battleData.GetFightType() is not (FightType.Guide or FightType.Test) && BattleUtil.HasPrepareStage(false))
        {
            var embattleData = battle.m_osEmbattleData;
            ShowOrHideOwnSide(true);
            SetOwnSide(embattleData.Pos, embattleData.Dir, embattleData.Length, embattleData.Width);
        }
    }
}

using FleetEngine;

namespace FleetClient;

/// <summary>
/// The player's fingers on a big map. A tap waits for as long as a second one may follow, then chooses a galaxy or an area;
/// a drag ends every choice.
/// </summary>
public class LegionEntranceOptAgent : DungeoOptBaseAgent
{
    private const float maxRaduisSqr = 520f * 520f;

    private double firstClickTime;

    /// <summary>The finger of the tap that waits.</summary>
    private Finger? lastFinger;

    private static LegionEntranceManager View => LegionEntranceManager.Instance;

    public override void Update()
    {
        base.Update();
        if (lastFinger is { } finger && Clock.UnscaledNow - firstClickTime >= Fingers.TapSeconds)
        {
            Clear();
            _HandleOnFingerTap(finger, isDoubleClick: finger.TapCount > 1);
        }
    }

    /// <summary>Forgets the tap that waits.</summary>
    protected void Clear() => lastFinger = null;

    protected override float MaxRadiusSqr() => maxRaduisSqr;

    protected override void DragBeginCBAction()
    {
        Clear();
        ChooseNothing();
    }

    protected override void HandleOnFingerTap(Finger finger)
    {
        if (!finger.IsStartOrOverGui())
        {
            firstClickTime = lastFinger is null ? Clock.UnscaledNow : firstClickTime;
            lastFinger = finger;
        }
    }

    protected virtual void _HandleOnFingerTap(Finger finger, bool isDoubleClick)
    {
        if (finger.IsStartOrOverGui())
        {
            return;
        }

        GetDEntityByScreenPos(finger.Position, out _, out var entity);
        switch (entity)
        {
            case null:
                ChooseNothing();
                break;
            case LegionMapGalaxy galaxy:
                Choose(galaxy.m_galaxyData, isDoubleClick);
                break;
            case LegionMapBlock block:
                Choose(block.m_blockData);
                break;
            default:
                Logger.LogErrorUnlimited(
                    "Legion Entrance FingerTap : can not find data : "
                    + $"dEntityType({entity.m_dEntityType}), name = ({entity.RootGO?.Name})");
                break;
        }
    }

    private static void Choose(LegionMapGalaxyDataBase galaxy, bool isDoubleClick)
    {
        if (galaxy.IsCanClick())
        {
            View.MapBlockAgent?.SelectBlock(galaxy.m_areId);
            CSharpCallLuaPort.Instance.OnSelectLegionEEntity(galaxy.m_entityId, isGalaxy: true, isDoubleClick);
            if (!isDoubleClick)
            {
                View.MapGalaxyAgent?.SelectGalaxy(galaxy);
            }
        }
    }

    /// <summary>Between legions only galaxies can be chosen.</summary>
    private static void Choose(LegionMapBlockData area)
    {
        if (LegionEntranceDataMgr.Instance.DungeonType == EDungeonType.LegionGve)
        {
            View.MapGalaxyAgent?.SelectGalaxy(null);
            CSharpCallLuaPort.Instance.OnSelectLegionEEntity(area.m_areaId, isGalaxy: false, isDoubleClick: false);
            View.MapBlockAgent?.SelectBlock(area);
        }
    }

    private static void ChooseNothing()
    {
        CSharpCallLuaPort.Instance.OnSelectLegionEEntity(0, isGalaxy: false, isDoubleClick: false);
        View.MapGalaxyAgent?.SelectGalaxy(null);
        View.MapBlockAgent?.SelectBlock(null);
    }
}

using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Touch input on a big map. A tap is delayed until a second tap can no longer follow, then selects a galaxy or an area.
/// Dragging clears the selection.
/// </summary>
public class LegionEntranceOptAgent : DungeoOptBaseAgent
{
    private const float maxRaduisSqr = 520f * 520f;

    private double firstClickTime;

    /// <summary>Finger of the delayed tap.</summary>
    private Finger? lastFinger;
    private Vector2 tapPosition;

    private static LegionEntranceManager View => LegionEntranceManager.Instance;

    public override void Update()
    {
        base.Update();
        // A button that is pressed meanwhile must act on the tapped galaxy.
        if (lastFinger is { } finger
            && (Clock.UnscaledNow - firstClickTime >= Fingers.TapSeconds || finger.IsStartOrOverGui()))
        {
            Clear();
            _HandleOnFingerTap(tapPosition, isDoubleClick: finger.TapCount > 1);
        }
    }

    /// <summary>Cancels the delayed tap.</summary>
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
            (lastFinger, tapPosition) = (finger, finger.Position);
        }
    }

    protected virtual void _HandleOnFingerTap(Vector2 position, bool isDoubleClick)
    {
        GetDEntityByScreenPos(position, out _, out var entity);
        if (entity is not LegionMapGalaxy && LegionEntranceHudPanel.Instance?.FindByLabel(position) is { } named)
        {
            Choose(named, isDoubleClick);
            return;
        }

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

    /// <summary>Selects an area. Does nothing in GVG wars, where only galaxies can be selected.</summary>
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

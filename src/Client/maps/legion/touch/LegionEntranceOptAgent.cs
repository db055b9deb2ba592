/*
 * Turns finger input on an open legion map into selections that the area and galaxy agents show
 * and the scripts are told of. HandleOnFingerTap only stores a tap; Update evaluates it later and
 * passes it to _HandleOnFingerTap, which looks up what lies at that position and chooses the
 * matching selection method. The stored finger marks a tap as pending, so dropping it, as a drag
 * does, cancels the tap.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Touch input on a big map. A tap is delayed until a second tap can no longer follow, then selects a galaxy or an area.
/// Dragging clears the selection.
/// </summary>
public class LegionEntranceOptAgent : DungeoOptBaseAgent
{
    private const float MapRadiusSqr = 520f * 520f;

    /// <summary>
    /// Unscaled time of the first tap in a series; it has a meaning only while pendingTapFinger is
    /// set.
    /// </summary>
    private double firstTapTime;

    /// <summary>Finger of the delayed tap.</summary>
    private Finger? pendingTapFinger;
    private Vector2 tapPosition;

    private static LegionEntranceManager View => LegionEntranceManager.Instance;

    public override void Update()
    {
        base.Update();
        // A button that is pressed meanwhile must act on the tapped galaxy.
        if (pendingTapFinger is { } finger
            && (Clock.UnscaledNow - firstTapTime >= Fingers.TapSeconds || finger.IsStartOrOverGui()))
        {
            // Clearing first ensures that a tap is handled once and not again in the next update.
            Clear();
            _HandleOnFingerTap(tapPosition, isDoubleClick: finger.TapCount > 1);
        }
    }

    /// <summary>Cancels the delayed tap.</summary>
    protected void Clear() => pendingTapFinger = null;

    protected override float MaxRadiusSqr() => MapRadiusSqr;

    protected override void DragBeginCBAction()
    {
        // Without this, a tap still waiting would select something after the drag has cleared the
        // selection.
        Clear();
        ClearSelection();
    }

    protected override void HandleOnFingerTap(Finger finger)
    {
        if (!finger.IsStartOrOverGui())
        {
            // A second tap replaces finger and position but keeps the time, so it doesn't prolong
            // the wait: after taps at 10.0 and 10.2, the wait still counts from 10.0.
            firstTapTime = pendingTapFinger is null ? Clock.UnscaledNow : firstTapTime;
            (pendingTapFinger, tapPosition) = (finger, finger.Position);
        }
    }

    protected virtual void _HandleOnFingerTap(Vector2 position, bool isDoubleClick)
    {
        GetDEntityByScreenPos(position, out _, out var entity);
        // A galaxy that was hit directly wins over a label, but a label wins over an area or empty
        // space behind it.
        if (entity is not LegionMapGalaxy && LegionEntranceHudPanel.Instance?.FindGalaxyByLabel(position) is { } labelledGalaxy)
        {
            OnGalaxyTap(labelledGalaxy, isDoubleClick);
            return;
        }

        switch (entity)
        {
            case null:
                ClearSelection();
                break;
            case LegionMapGalaxy galaxy:
                OnGalaxyTap(galaxy.m_galaxyData, isDoubleClick);
                break;
            case LegionMapBlock block:
                OnAreaTap(block.m_blockData);
                break;
            default:
                Logger.LogErrorUnlimited(
                    "Legion Entrance FingerTap : can not find data : "
                    + $"dEntityType({entity.m_dEntityType}), name = ({entity.RootGO?.Name})");
                break;
        }
    }

    private static void OnGalaxyTap(LegionMapGalaxyDataBase galaxy, bool isDoubleClick)
    {
        if (galaxy.IsCanClick())
        {
            View.MapBlockAgent?.SelectBlock(galaxy.m_areId);
            CSharpCallLuaPort.Instance.OnSelectLegionEEntity(galaxy.m_entityId, isGalaxy: true, isDoubleClick);
            // A double tap reaches the scripts and selects the area, but leaves the galaxy agent's
            // selection as it was.
            if (!isDoubleClick)
            {
                View.MapGalaxyAgent?.SelectGalaxy(galaxy);
            }
        }
    }

    /// <summary>Selects an area. Does nothing in GVG wars, where only galaxies can be selected.</summary>
    private static void OnAreaTap(LegionMapBlockData area)
    {
        if (LegionEntranceDataMgr.Instance.DungeonType == EDungeonType.LegionGve)
        {
            View.MapGalaxyAgent?.SelectGalaxy(null);
            CSharpCallLuaPort.Instance.OnSelectLegionEEntity(area.m_areaId, isGalaxy: false, isDoubleClick: false);
            View.MapBlockAgent?.SelectBlock(area);
        }
    }

    private static void ClearSelection()
    {
        // Id 0 stands for no selection.
        CSharpCallLuaPort.Instance.OnSelectLegionEEntity(0, isGalaxy: false, isDoubleClick: false);
        View.MapGalaxyAgent?.SelectGalaxy(null);
        View.MapBlockAgent?.SelectBlock(null);
    }
}

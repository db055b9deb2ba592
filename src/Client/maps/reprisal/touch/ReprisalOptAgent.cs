using FleetEngine;

namespace FleetClient;

/// <summary>
/// Touch input on the Reprisal's big map. Tapping a galaxy selects it at once, without waiting for a double tap. Any other
/// input clears the selection.
/// </summary>
public sealed class ReprisalOptAgent : LegionEntranceOptAgent
{
    protected override void DragBeginCBAction()
    {
        Clear();
        ClearSelection();
    }

    protected override void HandleOnFingerTap(Finger finger)
    {
        if (finger.IsStartOrOverGui())
        {
            return;
        }

        GetDEntityByScreenPos(finger.Position, out _, out var entity);
        if (entity is ReprisalMapGalaxy galaxy)
        {
            ReprisalBigMapManager.Instance.OnClickGalaxy(galaxy.m_entityId);
            return;
        }

        if (entity is not null)
        {
            Logger.LogErrorUnlimited("Reprisal FingerTap : can not find data : "
                + $"dEntityType({entity.m_dEntityType}), name = ({entity.RootGO?.Name})");
        }

        ClearSelection();
    }

    private static void ClearSelection() =>
        CSharpCallLuaPort.Instance.OnSelectLegionEEntity(0, isGalaxy: false, isDoubleClick: false);
}

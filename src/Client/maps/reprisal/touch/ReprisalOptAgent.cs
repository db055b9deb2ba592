using FleetEngine;

namespace FleetClient;

/// <summary>The player's fingers on the Reprisal's big map. A tap chooses a galaxy at once; all else ends the choice.</summary>
public sealed class ReprisalOptAgent : LegionEntranceOptAgent
{
    protected override void DragBeginCBAction()
    {
        Clear();
        ChooseNothing();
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

        ChooseNothing();
    }

    private static void ChooseNothing() =>
        CSharpCallLuaPort.Instance.OnSelectLegionEEntity(0, isGalaxy: false, isDoubleClick: false);
}

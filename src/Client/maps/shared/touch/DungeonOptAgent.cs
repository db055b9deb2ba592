using PB;

namespace FleetClient;

/// <summary>The player's fingers on a dungeon's map, where black markets can be chosen.</summary>
internal sealed class DungeonOptAgent : DungeoOptBaseAgent
{
    protected override IMapCamera Camera => DungeonCameraManager.Instance;

    protected override int TappedLayers => FleetEngine.Physics.DefaultMask;

    protected override string LogName => "Dungeon Oper";

    protected override float MaxRadiusSqr() => DungeonRDataManager.Instance.m_dungeonTemplateRData?.m_maxRadiusSqr ?? 0f;

    protected override bool CanSelect(MapEntityType type) =>
        type is MapEntityType.GATE or MapEntityType.RESOURCE or MapEntityType.BLACK_MARKET;
}

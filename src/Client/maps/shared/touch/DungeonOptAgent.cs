using PB;

namespace FleetClient;

/// <summary>Touch input on a dungeon's map. Unlike on other maps, black markets can be selected.</summary>
internal sealed class DungeonOptAgent : DungeoOptBaseAgent
{
    protected override IMapCamera Camera => DungeonCameraManager.Instance;

    protected override int TapLayerMask => FleetEngine.Physics.DefaultMask;

    protected override string LogName => "Dungeon Oper";

    protected override float MaxRadiusSqr() => DungeonRDataManager.Instance.m_dungeonTemplateRData?.m_maxRadiusSqr ?? 0f;

    protected override bool CanSelect(MapEntityType type) =>
        type is MapEntityType.GATE or MapEntityType.RESOURCE or MapEntityType.BLACK_MARKET;
}

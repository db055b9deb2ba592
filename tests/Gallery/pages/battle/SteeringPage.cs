using FleetClient.Testing;
using FleetEngine;
using PB;

namespace FleetClient.Gallery.Pages;

/// <summary>
/// Ship controls that battles don't use at present: steering a ship by hand, and expandable lists of orders.
/// </summary>
internal sealed class SteeringPage : BattleStagePage
{
    private const int Own = 2021;
    private const int MissileDevice = 1103;
    private const int Enemy = 2101;

    private SteeringControls? steering;

    public override string Title => "Battle: steering by hand";

    public override int Order => 51;

    public override void Close()
    {
        steering?.Stop();
        steering = null;
        base.Close();
    }

    protected override void Open(SceneObject root, Canvas canvas)
    {
        Stage!.Show(BuildFight());
        steering = root.AddComponent<SteeringControls>();
        steering.Show(canvas);
    }

    /// <summary>The firing range gives only its last ship an engine, so copy the engine power to the player's ship.</summary>
    private static S2CFightEnter BuildFight()
    {
        var fight = TestFights.BuildFiringRange(Own, MissileDevice, Enemy, BattleStage.RoleId);
        GetPropulsion(fight.ship[0]).value = GetPropulsion(fight.ship[^1]).value;
        return fight;

        static PB.Attribute GetPropulsion(FightShip ship) =>
            ship.@base!.attrs.Find(static attribute => attribute.id == (int)AttributeTypeEnum.SP_Propulsion)!;
    }
}

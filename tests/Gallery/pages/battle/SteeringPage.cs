using FleetClient.Testing;
using FleetEngine;
using PB;

namespace FleetClient.Gallery.Pages;

/// <summary>
/// Ship controls that battles don't use at present: steering a ship by hand, and expandable lists of orders.
/// </summary>
internal sealed class SteeringPage : StagePage
{
    private const int Own = 2021;
    private const int Missiles = 1103;
    private const int Enemy = 2101;

    private Steering? steering;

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
        steering = root.AddComponent<Steering>();
        steering.Show(canvas);
    }

    /// <summary>The firing range gives only its last ship an engine, so copy the engine power to the player's ship.</summary>
    private static S2CFightEnter BuildFight()
    {
        var fight = TestFights.BuildFiringRange(Own, Missiles, Enemy, BattleStage.RoleId);
        Propulsion(fight.ship[0]).value = Propulsion(fight.ship[^1]).value;
        return fight;

        static PB.Attribute Propulsion(FightShip ship) =>
            ship.@base!.attrs.Find(static one => one.id == (int)AttributeTypeEnum.SP_Propulsion)!;
    }
}

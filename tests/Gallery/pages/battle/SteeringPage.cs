using System.Numerics;
using FleetClient.LocalServer;
using FleetEngine;
using PB;

namespace FleetClient.Gallery.Pages;

/// <summary>
/// Ways to order ships about that battles don't use today: flying one by hand, and lists of orders that unfold.
/// </summary>
internal sealed class SteeringPage : GalleryPage
{
    private const int Own = 2021;
    private const int Missiles = 1103;
    private const int Enemy = 2101;

    private BattleStage? stage;
    private Steering? steering;

    public override string Title => "Battle: steering by hand";

    public override int Order => 51;

    public override void Open(SceneObject root)
    {
        var canvas = UiKit.Canvas("Controls", root.Transform, order: 10);
        if (!ClientShell.HasContent)
        {
            ClientShell.AskForContent(canvas);
            return;
        }

        SpaceScenery.AddLight(root.Transform);
        SpaceScenery.AddPlanet(root.Transform, new Vector3(-900, -900, 2600), 500f, new PlanetRecipe { Seed = 5 });
        stage = root.AddComponent<BattleStage>();
        stage.Started += () =>
        {
            stage.Show(BuildFight());
            steering = root.AddComponent<Steering>();
            steering.Show(canvas);
        };
    }

    public override void Close()
    {
        steering?.Stop();
        stage?.Stop();
        (steering, stage) = (null, null);
    }

    /// <summary>On the range the first ship stands still, and only the last one moves.</summary>
    private static S2CFightEnter BuildFight()
    {
        var fight = RangeFight.Build(Own, Missiles, Enemy, BattleStage.RoleId);
        Propulsion(fight.ship[0]).value = Propulsion(fight.ship[^1]).value;
        return fight;

        static PB.Attribute Propulsion(FightShip ship) =>
            ship.@base!.attrs.Find(static one => one.id == (int)AttributeTypeEnum.SP_Propulsion)!;
    }
}

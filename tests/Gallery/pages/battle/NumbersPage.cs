/*
 * Shows a firing range with the battle HUD and a row of buttons that create damage numbers on the
 * first ship of the player's side. The buttons for the enum kinds go through ProcessorManager,
 * while the last three build an item directly and keep it in a list. The page updates the HUD and
 * the items of that list itself, once per frame through a Beat component.
 */
using System.Numerics;
using FleetClient.Testing;
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>All kinds of damage numbers above a ship, including some that battles never show.</summary>
internal sealed class NumbersPage : StagePage
{
    private const int Damage = 128;

    /// <summary>
    /// Items made by Add. Update must advance them, and destroys and removes each one when it is
    /// finished.
    /// </summary>
    private readonly List<BaseDamageMsgItem> loose = [];
    private HUDPanel? hud;
    private SceneObject? layer;

    public override string Title => "Battle: numbers";

    public override int Order => 51;

    public override void Close()
    {
        // The HUD goes before base.Close stops the stage. It is null if the page closes before the
        // battle has started.
        hud?.Destroy();
        hud = null;
        SceneFitManager.Instance.Destroy();
        base.Close();
    }

    protected override void Open(SceneObject root, Canvas canvas)
    {
        // The HUD finds its canvas by this name, to get the size of the screen.
        canvas.Owner.Name = "UIRoot";
        SceneFitManager.Instance.Init();
        Stage!.Show(TestFights.BuildFiringRange(2001, TestFights.Devices.First().Id, 2101, BattleStage.RoleId));
        BattleCameraManager.Instance.SetParam(default, 500f, 0f);
        var panel = BattleResManager.Instance.GetResGOInstanceByRNF("Assets/Res/Prefab/UI/Battle/HUD.prefab", canvas.Transform)!;
        hud = new HUDPanel(UiRect.Of(panel));
        layer = panel.Transform.Find("DamageMsg")!.Owner;
        root.AddComponent<Beat>().Frame = Update;

        var row = UiKit.Row(canvas);
        UiRect.Of(row).PlaceAlongEdge(new Vector2(0.5f, 0f), 40f, UiTheme.ControlHeight, 40f);
        foreach (var kind in Enum.GetValues<DamageMsgEffectEnum>())
        {
            // A state text takes its value from DamageMsgStateTextEnum, not from an amount of
            // damage.
            var value = kind == DamageMsgEffectEnum.StateText ? (int)DamageMsgStateTextEnum.Evade : Damage;
            UiKit.Button(row, kind.ToString(), () => ProcessorManager.Instance.TriggerAddDamage(
                Ship.EntityId, value, kind, Vector3.Zero, isRestrict: false));
        }

        UiKit.Button(row, "Single", () => Add(new CommonDMI(), "CommonDMI"));
        UiKit.Button(row, "Designed", () => Add(new CriticalDMI(), "CriticalDMI"));
        UiKit.Button(row, "Shield", () => Add(new ShieldDMI(), "CommonDMI"));
    }

    /// <summary>
    /// Looked up again at each use, so a click gets the ship that is first at that moment. The side
    /// must have at least one ship.
    /// </summary>
    private static Spaceship Ship => SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId)![0];

    private void Add(BaseDamageMsgItem item, string template)
    {
        // The template is a name in the layer's UIReference, and need not match the item's class:
        // ShieldDMI uses "CommonDMI".
        var model = layer!.GetComponent<UIReference>()!.GetSceneObject(template)!;
        item.RootGO = SceneObject.Instantiate(model, layer!.Transform);
        item.Init(Ship.EntityId, DamageMsgEffectEnum.Common, Damage, Vector3.Zero, isRestrict: false);
        loose.Add(item);
        // Comes after Init because listeners are given the item's owner and root transform.
        BattleEvents.DamageNumberAttached.Raise(item.OwnerEI, item.RootRTran!, Vector3.Zero);
    }

    private void Update()
    {
        SceneFitManager.Instance.Update();
        hud?.Update();
        hud?.LateUpdate();
        // Runs backwards because RemoveAt shifts the later items, which have been visited already.
        for (var i = loose.Count - 1; i >= 0; i--)
        {
            loose[i].Update();
            if (loose[i].IsFinish)
            {
                BattleEvents.DamageNumberReleased.Raise(loose[i].OwnerEI);
                loose[i].Destroy();
                loose.RemoveAt(i);
            }
        }
    }

    private sealed class Beat : Component, FleetEngine.ILateUpdate
    {
        public Action? Frame { get; set; }

        public void LateUpdate() => Frame?.Invoke();
    }
}

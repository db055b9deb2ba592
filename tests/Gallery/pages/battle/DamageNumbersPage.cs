/*
 * Puts damage numbers on a ship at the press of a button, in two ways. The buttons made from the
 * enum go through ProcessorManager, as a battle's damage does. The last three build an item
 * directly with AddNumber, and the page then has to update, release and destroy it in
 * UpdateNumbers. Open sets up the battle before the HUD, and Close removes the HUD before the base
 * class stops the stage.
 */
using System.Numerics;
using FleetClient.Testing;
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>All kinds of damage numbers above a ship, including some that battles never show.</summary>
internal sealed class DamageNumbersPage : BattleStagePage
{
    private const int Damage = 128;

    private readonly List<BaseDamageMsgItem> addedItems = [];
    private HUDPanel? hud;
    private SceneObject? damageLayer;

    public override string Title => "Battle: numbers";

    public override int Order => 51;

    public override void Close()
    {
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
        damageLayer = panel.Transform.Find("DamageMsg")!.Owner;
        root.AddComponent<FrameCallback>().Frame = UpdateNumbers;

        var row = UiKit.Row(canvas);
        UiRect.Of(row).PlaceAlongEdge(new Vector2(0.5f, 0f), 40f, UiTheme.ControlHeight, 40f);
        foreach (var kind in Enum.GetValues<DamageMsgEffectEnum>())
        {
            // For StateText the value selects which text to show, so it is an enum value and not
            // an amount of damage.
            var value = kind == DamageMsgEffectEnum.StateText ? (int)DamageMsgStateTextEnum.Evade : Damage;
            UiKit.Button(row, kind.ToString(), () => ProcessorManager.Instance.TriggerAddDamage(
                Ship.EntityId, value, kind, Vector3.Zero, isRestrict: false));
        }

        UiKit.Button(row, "Single", () => AddNumber(new CommonDMI(), "CommonDMI"));
        UiKit.Button(row, "Designed", () => AddNumber(new CriticalDMI(), "CriticalDMI"));
        UiKit.Button(row, "Shield", () => AddNumber(new ShieldDMI(), "CommonDMI"));
    }

    /// <summary>
    /// Looked up anew on each use, and needs a battle with at least one ship on the player's side.
    /// </summary>
    private static Spaceship Ship => SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId)![0];

    private void AddNumber(BaseDamageMsgItem item, string templateName)
    {
        var templateObject = damageLayer!.GetComponent<UIReference>()!.GetSceneObject(templateName)!;
        // Clones the template, which stays in the HUD for the next press.
        item.RootGO = SceneObject.Instantiate(templateObject, damageLayer!.Transform);
        item.Init(Ship.EntityId, DamageMsgEffectEnum.Common, Damage, Vector3.Zero, isRestrict: false);
        addedItems.Add(item);
        // Raised once the item has its object. UpdateNumbers raises the matching release event
        // when the item is finished.
        BattleEvents.DamageNumberAttached.Raise(item.OwnerEI, item.RootRTran!, Vector3.Zero);
    }

    private void UpdateNumbers()
    {
        SceneFitManager.Instance.Update();
        hud?.Update();
        hud?.LateUpdate();
        // Runs backwards so that removal skips nothing: when item 1 of three goes, item 2 moves
        // into its place but has already been updated.
        for (var i = addedItems.Count - 1; i >= 0; i--)
        {
            addedItems[i].Update();
            if (addedItems[i].IsFinish)
            {
                BattleEvents.DamageNumberReleased.Raise(addedItems[i].OwnerEI);
                addedItems[i].Destroy();
                addedItems.RemoveAt(i);
            }
        }
    }

    /// <summary>
    /// Gives the page a call in the late update, which it can't get itself because it is not a
    /// component.
    /// </summary>
    private sealed class FrameCallback : Component, FleetEngine.ILateUpdate
    {
        public Action? Frame { get; set; }

        public void LateUpdate() => Frame?.Invoke();
    }
}

using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Row of the player's ships, one entry each. Swiping over several entries selects all of them.</summary>
public sealed partial class SPShotcuts
{
    private readonly Transform? grid;
    private readonly SceneObject? template;
    private readonly List<SPShotcutItem> items = [];
    private readonly Dictionary<int, SPShotcutItem> itemsByShip = [];

    public SPShotcuts(UIReference? uiRef)
    {
        grid = uiRef.Find<UiRect>("GridSPShotcutTran")?.Transform;
        template = uiRef.Find<UIReference>("SPShotcutItemPrefab")?.Owner;
        template?.Active = false;
        AddOrRemoveListeners(isAdd: true);
    }

    public void Update()
    {
        if (items.Count == 0)
        {
            AddAll(RoleTypeEnum.OtherPlayer);
            AddAll(RoleTypeEnum.MainViewRole);
        }

        FitToHeight();

        // Poll every frame: the damage event is raised before hit points change, and energy recharges without an event.
        items.ForEach(static item => item.UpdateHpAndEnergy());
        EndAbandonedSwipe();
    }

    /// <summary>Index of a ship's entry, or -1.</summary>
    public int GetIndex(int entityId) =>
        itemsByShip.TryGetValue(entityId, out var item) ? items.IndexOf(item) : -1;

    public void Destroy()
    {
        AddOrRemoveListeners(isAdd: false);
        items.ForEach(static item => item.Destroy());
        items.Clear();
        itemsByShip.Clear();
        swipedShipIds.Clear();
        isSwiping = false;
    }

    private void AddAll(RoleTypeEnum roleType)
    {
        if (template is null)
        {
            return;
        }

        foreach (var ship in SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId, roleType) ?? [])
        {
            var item = new SPShotcutItem(this, SceneObject.Instantiate(template, grid), ship);
            items.Add(item);
            itemsByShip[ship.EntityId] = item;
        }
    }

    /// <summary>
    /// Shrinks the column if it is too high, as with an allied fleet. Called every frame, because the window can be resized at
    /// any time.
    /// </summary>
    private void FitToHeight()
    {
        if (grid?.Owner.GetComponent<GridLayout>() is { } layout)
        {
            var scale = MathF.Min(1f, layout.UiRect.Height / layout.Measure(1).Preferred);
            grid.LocalScale = new Vector3(scale, scale, 1f);
        }
    }

    private void AddOrRemoveListeners(bool isAdd)
    {
        BattleEvents.ShipStateChanged.Listen(OnSPStateChange, isAdd);
        BattleEvents.ShortcutTouched.Listen(OnMultiSelectChange, isAdd);
        BattleEvents.TacticalDeviceStateChanged.Listen(OnDeviceChangeState, isAdd);
        BattleEvents.ShipRetreatStarted.Listen(OnSPRetreating, isAdd);
        BattleEvents.Damage.Listen(OnDamage, isAdd);
    }

    private void OnSPStateChange(int entityId) => itemsByShip.GetValueOrDefault(entityId)?.RefreshActiveState();

    private void OnDamage(DamageData damage) => itemsByShip.GetValueOrDefault(damage.ownerEI)?.UpdateHpAndEnergy();

    private void OnDeviceChangeState(int deviceId)
    {
        if (EntityManager.Instance.Get(deviceId) is TacticalDevice device
            && itemsByShip.TryGetValue(device.m_parentEI, out var item))
        {
            item.UpdateCDState();
        }
    }

    private static void OnSPRetreating(int entityId) =>
        (EntityManager.Instance.Get(entityId) as Spaceship)?.ClearMoreOper();
}

/*
 * Builds a ship from its battle data and model, drives its components each frame, returns them to
 * their starting state and tears them down. The constructor ends by subscribing to battle events,
 * whose handlers pass on the shield data and record whether the main artillery is firing; Destroy
 * ends those subscriptions. Update runs the state machine first, because the ship's state decides
 * which components run in that frame. Destroy sets IsDestroy before any teardown, and from then on
 * Update, Reset and Destroy return at once.
 */
using FleetEngine;
using Orv;

namespace FleetClient;

// Creation, update, reset and destruction of the ship's components. The order of the calls matters: a component may need
// those above it. Add a new component to each of these methods.
public sealed partial class Spaceship
{
    /// <param name="model">The ship's model.</param>
    public Spaceship(int entityId, SpaceshipRData shipData, SceneObject model)
        : base(shipData.m_roleId, shipData.m_campId, shipData.m_roleType, -1, entityId, shipData.m_mainType)
    {
        SpaceshipRData = shipData;
        MonoBridge.Instance.CreateUnit(entityId, EntityMainType);
        model.Transform.SetParentAndReset(RootTran);

        shaderComp = new SPShaderComp(this);
        attributeComp = new SPAttributeComp(this);
        // Must run before the mass is summed up below, which reads the Mass attribute.
        attributeComp.Init(shipData.m_fightShip.@base!.attrs);

        volumeComp = new VolumeComp(this);
        partComp = new SPPartComp(this);

        movePathHint = new SPMovePathHintComp(this);
        captainComp = shipData.m_captainRDatas is { Count: > 0 } captains ? new CaptainComp(this, captains) : null;
        aiCtrl = new AICtrl(this);
        energyComp = new EnergyComp(this);
        muzzleCtrl = new MuzzleCtrl(this);
        deviceComp = new DeviceComp(this, shipData.m_deviceRDatas);
        // Computed once, so later attribute changes don't alter it. With a Mass of 1000 and
        // devices of 200 together, the ship weighs 1200.
        totalMass = (float)attributeComp.Get(AttributeTypeEnum.Mass) + deviceComp.GetTotalMass();

        rigidbodyComp = new RigidbodyComp(this);
        targetSPComp = new TargetSPComp(this);
        auxiliaryHintComp = new SPAuxiliaryHintComp(this);

        engineAppearance = new EngineAppearanceComp(this);

        engine = new Engine(this);
        commandComp = new SPCommandComp(this);
        hpComp = new SPHpComp(this);
        // A ship without shield data gets no shieldComp. The shield is an entity with its own ID,
        // so it is registered separately and Destroy has to remove it again.
        if (shipData.m_fightShield?.@base is { } shield)
        {
            shieldComp = new ShieldComp(this, shipData.m_roleId, entityId, shield.entityId);
            EntityManager.Instance.Add(shieldComp);
        }

        radarComp = new RadarComp(this);

        triggerHintComp = new SkillTriggerHintComp(this);
        auxiliaryHintNFComp = new SPAuxiliaryHintNFComp(this);
        buffComp = new SPBuffComp(this);

        droneComp = shipData.m_droneRDatas is { Count: > 0 } drones ? new DroneComp(this, drones) : null;
        characterComp = new SPCharacterComp(this);
        SetLocalAttribute(ELocalAttributeType.IsSPForbiddenTransition, 0);
        // Until this assignment State is None, so a component built above that asks for the ship's
        // state sees None.
        stateMachine = new SpaceshipSM(this);

        assignOrbitComp = new AssignOrbitComp(this);
        assignLongitudeComp = new AssignLongitudeComp(this);
        removalTimer = BattleTimerWraperPool.Instance.Get(null);
        // Subscribing comes last, so that no handler runs on a ship whose components are only
        // partly built.
        AddOrRemoveListeners(isAdd: true);
    }

    /// <summary>Updates all components. While the battle is paused, only traits and visual indicators are updated.</summary>
    public override void Update()
    {
        if (IsDestroy)
        {
            return;
        }

        if (!BattleTimeManager.Instance.IsStopTime())
        {
            stateMachine!.Update();
            // Checked after the state machine's update, so a new state counts at once: a ship that
            // reaches RetreatSuccess in this frame no longer moves its engine or scans.
            if (IsInNormalState())
            {
                engine.Update();
                engineAppearance?.Update();
                muzzleCtrl.Update();
                radarComp.Scan();
                triggerHintComp.Update();
            }

            deviceComp.Update();

            rigidbodyComp.Update();
            buffComp.Update();
            // Kept outside the check for a normal state, because a retreat can also be taken back
            // in RetreatSuccess, which isn't one.
            UpdateInterruptRetreat();
        }

        characterComp.Update();

        movePathHint.Update();
        auxiliaryHintComp.Update();
        auxiliaryHintNFComp?.Update();
        UpdateDeveloperKey();
    }

    /// <summary>Restores the ship's initial state when a device preview battle starts again.</summary>
    public override void Reset()
    {
        if (IsDestroy)
        {
            return;
        }

        base.Reset();
        Position = SpaceshipRData.m_initPos;
        RootTran!.Forward = SpaceshipRData.m_initDir;
        Show(true);

        aiCtrl.Reset();
        // Starts again from the attributes that the constructor used, in place of those received
        // during the battle.
        attributeComp.Init(SpaceshipRData.m_fightShip.@base!.attrs);
        hpComp.Reset();
        buffComp.Reset();
        engine.Reset();
        MonoBridge.Instance.SetUnitDead(EntityId, false);
        MonoBridge.Instance.ResetUnit(EntityId);
        OpenOrCloseShield(true);
        engineAppearance?.Reset();
        auxiliaryHintComp.Reset();

        radarComp.Reset();
        muzzleCtrl.Reset();
        deviceComp.Reset();
        // Comes last because it raises ShipStateChanged, whose listeners should find the
        // components already reset.
        ChangeState(SpaceshipStateIdEnum.FightNormal, true);
    }

    /// <summary>
    /// Destroys the ship's components and objects, but not its unit in the battle world: that is destroyed when the ship
    /// enters the Dead or RetreatSuccess state.
    /// </summary>
    public override void Destroy()
    {
        if (IsDestroy)
        {
            return;
        }

        // Set before the teardown, so that guarded members already answer 0, null or false to a
        // component that asks while it is being destroyed, and a nested call of Destroy returns.
        IsDestroy = true;
        EntityManager.Instance.Remove(this);
        AddOrRemoveListeners(isAdd: false);
        stateMachine!.Destroy();

        volumeComp = null;
        partComp?.Destroy();

        rigidbodyComp.Destroy();
        // Undoes the registration made in the constructor; otherwise EntityManager would keep a
        // destroyed shield.
        if (shieldComp is not null)
        {
            EntityManager.Instance.Remove(shieldComp);
            shieldComp.Destroy();
        }

        movePathHint.Destroy();
        aiCtrl.Destroy();
        radarComp.Destroy();
        deviceComp.Destroy();
        buffComp.Destroy();

        // These fields are set to null afterwards, which turns later calls through them, such as
        // SetFilmed, into no-ops.
        shaderComp?.Destroy();
        engineAppearance?.Destroy();
        (partComp, shaderComp, engineAppearance) = (null, null, null);

        engine.Destroy();
        commandComp?.Destroy();
        muzzleCtrl.Destroy();

        triggerHintComp.Destroy();
        targetSPComp.Destroy();
        auxiliaryHintComp.Destroy();

        auxiliaryHintNFComp?.Destroy();
        auxiliaryHintNFComp = null;

        droneComp?.Destroy();
        characterComp.Destroy();

        assignOrbitComp.Destroy();
        assignLongitudeComp.Destroy();
        // The timer goes back to the pool, which may hand it to another user, so the ship must not
        // touch it from here on.
        BattleTimerWraperPool.Instance.Release(removalTimer);
        base.Destroy();
    }

    /// <summary>
    /// One list serves both directions, so that an event added here is also removed. A subscription
    /// left behind would keep the destroyed ship referenced and its handlers running.
    /// </summary>
    private void AddOrRemoveListeners(bool isAdd)
    {
        BattleEvents.StateChanged.Listen(OnBattleStateChange, isAdd);
        BattleEvents.ShipEntranceStarted.Listen(OnSPStateEntrance, isAdd);
        BattleEvents.MainArtilleryShootingChanged.Listen(OnBattleIsShootingMainArtillery, isAdd);
    }

    /// <summary>
    /// Runs on every change of the battle's state, but only Prepare and Fighting pass the shield
    /// data on. That data may be null.
    /// </summary>
    private void OnBattleStateChange()
    {
        if (BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare)
            || BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting))
        {
            ForceOpenShield(SpaceshipRData.m_fightShield);
        }
    }

    /// <summary>
    /// The event is raised for any ship that enters, so the ID picks out this one.
    /// </summary>
    private void OnSPStateEntrance(int entityId)
    {
        if (entityId == EntityId)
        {
            ForceOpenShield(SpaceshipRData.m_fightShield);
        }
    }

    /// <summary>
    /// HasMainArtilleryRested and AimedPosition read the flag: while it is true, the artillery
    /// doesn't count as rested, however long ago it was asked to fire.
    /// </summary>
    private void OnBattleIsShootingMainArtillery(int entityId, bool isShooting)
    {
        if (entityId == EntityId)
        {
            IsShootingMainArtillery = isShooting;
        }
    }
}

/*
 * Prepares what a battle will draw, in two independent parts that BattleManager.Init starts.
 * PreloadAssets runs to its end before the managers are set up and the ships are placed: first the
 * fixed tables, then whatever the battle data names for ships, reinforcements and elements.
 * CompileShaders is started later, not awaited and not for device previews, and goes on for as
 * many frames as loading does. Nothing loaded is kept here, since BattleResManager and HotfixEntry
 * receive the requests.
 */
using FleetEngine;
using Orv;
using static FleetClient.ResPathTypeEnum;

namespace FleetClient;

/// <summary>Loads assets before a battle starts, so that it doesn't stutter when they first appear.</summary>
internal static class BattlePreload
{
    /// <summary>
    /// Counts per entry, so the four ship explosions together ask for 4 * 4 = 16 instances.
    /// </summary>
    private const int ExplosionInstanceCount = 4;

    /// <summary>
    /// Asset name, path type, true if enemies have a variant, and number of instances to create in advance.
    /// </summary>
    private static readonly (string Name, ResPathTypeEnum Kind, bool HasFoe, int Count)[] commonAssets =
    [
        ("AttackPlace_Pre", BattleMisc, false, 0),
        ("StrategySkillArea_Pre", BattleMisc, false, 0),
        ("AutoSelect_Pre", BattleMisc, false, 0),
        ("AttackSpace-Line_Pre", BattleMisc, false, 0),
        ("AttackSpace-Line_Pre_Foe", BattleMisc, false, 0),
        ("SPMovePathHint", BattleMisc, false, 0),
        ("ShipExploision_SmallShipe_01_Pre", BattleMisc, false, ExplosionInstanceCount),
        ("ShipExploision_SmallShipe_02_Pre", BattleMisc, false, ExplosionInstanceCount),
        ("ShipExploision_MediiumShipe_01_Pre", BattleMisc, false, ExplosionInstanceCount),
        ("ShipExploision_MediiumShipe_02_Pre", BattleMisc, false, ExplosionInstanceCount),
        ("SelectSelf_Pre", BattleMisc, false, 0),
        ("TargetArrow", BattleMisc, false, 0),
        ("SelectEnemy_Pre", BattleMisc, false, 0),
        ("EmbattleArea_Pre", BattleMisc, true, 0),
        ("Retreat_Pre", BattleMisc, true, 0),
        ("Click_Pre", BattleMisc, false, 0),
        ("SPMoveToSpecifiedPosHint_Pre", BattleMisc, false, 0),
        ("Engine_Trail_001_Pre", BattleMisc, true, 0),
        ("Shield_0001_Pre", BattleMisc, true, 0),
        ("Shield_0004_Pre", BattleMisc, true, 0),
        ("Shield_0005_Pre", BattleMisc, true, 0),
        (ShieldComp.BrokenEffectName, BattleMisc, true, 0),
        ("BattleMapBorder_Pre", BattleMisc, false, 0),
        ("LSGrid", BattleMisc, false, 0),
        ("BattleCameraAC", BattleMisc, false, 0),
        ("SP_Collision_ShipScratch_Pre", BattleMisc, false, 0),
        ("SP_Collision_ShipScratch_02_Pre", BattleMisc, false, 0),
        ("Hit_0009_Pre", BattleSkill, false, 0),
        ("DroneTrail_Bat_001_Pre", BattleDrone, false, 0),
    ];

    private static readonly string[] widgetPaths =
    [
        ResDefine.RNF_Battle_BtnSkill, ResDefine.RNF_UI_PlotEffect, ResDefine.RNF_Battle_BtnOCSSkill,
        ResDefine.RNF_Battle_BtnOCMSkill,
    ];

    /// <summary>Shaders that are first drawn during the fight, for example at the first shot or explosion.</summary>
    private static readonly string[] shaderNames =
    [
        "Battle/Shield", "Battle/Course", "Battle/Beam", SPShaderComp.OutlineShaderName, "Effect/Trail", "Effect/Glow",
        "Effect/Ring", "Effect/Fire", "Effect/Smoke", "Effect/Blended", TextOutlineCus.sOutlineShader,
    ];

    /// <summary>Compiles the shaders of a fight while the loading screen is open.</summary>
    public static async Task CompileShaders()
    {
        var warmup = new ShaderWarmup(shaderNames);
        Graphics.Add(warmup);
        // Init enters the Loading state before it calls CompileShaders; in the opposite order the
        // loop could end at once and remove the warm-up again. Both conditions must be false to
        // stop, so a loading screen that outlasts the state keeps the warm-up going. After
        // BattleManager.Destroy there is no state machine, so IsInState gives false and can't hold
        // the loop.
        while (BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Loading)
            || BattleLoadManager.Instance.IsLoadingScreenTimed())
        {
            await Wait.NextFrame();
        }

        Graphics.Remove(warmup);
    }

    public static void PreloadAssets(BattleRData battle)
    {
        foreach (var widgetPath in widgetPaths)
        {
            BattleResManager.Instance.PreLoadByRNF(widgetPath);
        }

        foreach (var (name, resPathType, hasEnemyVariant, instanceCount) in commonAssets)
        {
            BattleResManager.Instance.PreLoadByRN(name, resPathType, hasEnemyVariant, instanceCount);
        }

        // Reinforcements come in groups, which are flattened into one sequence; OfType also drops
        // entries whose ship data is null. If the dictionary is null, the null-conditional skips
        // the whole chain and the sequence is empty.
        var reinforcements = battle.m_bERDataDicByGI?.Values.SelectMany(static group => group)
            .Select(static enemy => enemy.m_spaceshipRData).OfType<SpaceshipRData>() ?? [];
        // The enemy list may be null, the player list may not. Reinforcements are requested now as
        // well, so that their later arrival needs no loading.
        foreach (var ship in battle.m_playerSPRDatas.Concat(battle.m_enemySPRDatas ?? []).Concat(reinforcements))
        {
            PreloadShip(ship);
        }

        foreach (var element in battle.m_elementRDatas)
        {
            HotfixEntry.PreloadElement(element.m_defineId);
            PreloadFragments(element.m_skillRN, DemolitionElement);
        }

        HotfixEntry.PreloadElementHit();
    }

    private static void PreloadFragments(string modelName, ResPathTypeEnum resPathType)
    {
        // Tested before the name is built, so without fragments nothing is requested. Ships and
        // elements differ only in the path type they pass.
        if (DemolitionMC.HasFragments)
        {
            BattleResManager.Instance.PreLoadByRN(DemolitionMC.GetFragmentName(modelName), resPathType);
        }
    }

    private static void PreloadShip(SpaceshipRData ship)
    {
        BattleResManager.Instance.PreLoadByRN(ship.m_modelRN, BattleSP);
        PreloadFragments(ship.m_modelRN, DemolitionSpaceship);
        foreach (var device in ship.m_deviceRDatas)
        {
            HotfixEntry.PreloadSkillData(device.m_deviceId);
            // An id of 0 or less means that the device has no drone; its skill data is loaded all
            // the same.
            if (device.m_droneId > 0)
            {
                HotfixEntry.PreloadDrone(device.m_droneId);
            }
        }

        HotfixEntry.PreloadDroneCommonRes();
    }
}

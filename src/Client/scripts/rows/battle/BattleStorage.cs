/*
 * Holds the full definition of a battle and looks it up by battle id. BattleStorage forwards the
 * id to its Port and adds no check of its own, so a missing port and a null from the port look the
 * same to the caller. A row refers to its opponents only by plan id, and these need a second
 * lookup.
 */
using System.Numerics;

namespace FleetClient;

/// <summary>
/// Battle definition: battlefield, missions, enemies and cameras. Lengths and positions are in script units.
/// </summary>
[ScriptRow]
public sealed partial class BattleTData
{
    public readonly int m_id, m_battleId;
    public readonly string? m_battleName, m_battleDescription;
    public readonly int m_armamentCostType, m_difficultyGroupId, m_referPower;
    public readonly int[]? m_battleMapRI;
    public readonly string[]? m_sceneRNs;
    public readonly int m_length, m_width, m_battleTime;
    public readonly Vector3 m_playerInitialPoint, m_playerInitialDirection;
    /// <summary>
    /// m_hasPrepareStage is an int, unlike the bool m_hideEscape below, so C# code must compare it
    /// with a number.
    /// </summary>
    public readonly int m_enemyMaxNum, m_hasPrepareStage;
    public readonly string[]? m_beginLoadingRNs;
    public readonly string? m_openingTips, m_openingTitle;
    /// <summary>
    /// These positions are int arrays, not Vector3 values, so they can be null and the type doesn't
    /// guarantee their length. Check both before indexing.
    /// </summary>
    public readonly int[]? m_openingLocation, m_openingTitleLocation;
    public readonly string[]? m_endingLoadingRNs;
    public readonly string? m_endingTips, m_endingTitle;
    public readonly int[]? m_endingLocation, m_endingTitleLocation;
    public readonly int m_missionFinishType;
    public readonly int[][]? m_targetMissionParams, m_endMissionParams;
    public readonly string[]? m_missionDescription;
    public readonly Vector3 m_rivalryPoint;
    /// <summary>
    /// Key for BattleEnemyStorage.GetDatasByBattleEnemyPlan, which returns a list of ships, or
    /// null.
    /// </summary>
    public readonly int m_enemyPlanId;
    public readonly int[]? m_playerSpaceship, m_battleEnviromentBuff, m_battleElement;
    /// <summary>
    /// In a jagged array the inner arrays can differ in length, so check each one before reading a
    /// fixed position.
    /// </summary>
    public readonly int[][]? m_eventCondition;
    public readonly int[]? m_eventProbability;
    public readonly int[][]? m_battleSpecialEvent;
    public readonly Vector3 m_bcInitFocusPos;
    public readonly int m_bcInitZoom, m_bcInitRotationY;
    public readonly Vector3 m_battleCameraPoint, m_battleCameraAngle;
    public readonly bool m_opCameraTarget;
    public readonly Vector3 m_opCameraTargetPoint;
    public readonly int m_opCameraTargetDir;
    public readonly string? m_opCameraPathRN;
    public readonly bool m_hideEscape;
    public readonly string? m_battleBgmRN;
    public readonly int m_taskTipshowtime;
    public readonly int[]? m_battleDisplay;
    public readonly int[][]? m_spaceshipLimit, m_enemyPreview;
    public readonly string? m_battleDescPreview;
}

[ScriptPort]
public interface BattleStorageI
{
    BattleTData? GetDataByBattleId(int battleId);
}

/// <summary>Reads battle definitions from the Lua scripts.</summary>
public sealed class BattleStorage : ScriptStorage<BattleStorage, BattleStorageI>
{
    public BattleTData? GetDataByBattleId(int battleId) => Port?.GetDataByBattleId(battleId);
}

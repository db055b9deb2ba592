using System.Numerics;
using PB;

namespace FleetClient;

// Players, sides and start positions.
public sealed partial class BattleRDataManager
{
    private CampStart ownStart;
    private CampStart enemyStart;

    /// <summary>Id of the player from whose point of view the battle is shown.</summary>
    public long m_mainViewRoleId { get; private set; }

    /// <summary>Side and role of the player as one number from the server, see <see cref="BattleUtil.CalCampId"/>.</summary>
    public int m_ownSideCampIdS { get; private set; }

    public int m_ownSideCampId { get; set; }

    public int m_mainViewRoleTypeId { get; private set; }

    public int m_enemyCampId { get; set; }

    public List<FightPlayer> m_ownSideFPs { get; } = [];

    public List<FightPlayer> m_enemyFPs { get; } = [];

    public List<FightPlayer> EnemyFPs => m_enemyFPs;

    public Dictionary<long, FightPlayer> m_fightPlayerDic { get; } = [];

    public Vector3 m_ownSideInitPos => ownStart.Pos;

    public Vector3 m_ownSideInitDir => ownStart.Dir;

    /// <summary>Initial heading of the player's ships, in degrees.</summary>
    public float m_ownSideInitDirF => ownStart.DirDegrees;

    public Vector3 m_enemyInitPos => enemyStart.Pos;

    public Vector3 m_enemyInitDir => enemyStart.Dir;

    public float m_enemyInitDirF => enemyStart.DirDegrees;

    public Vector3 GetEnemyInitPos() => m_enemyInitPos;

    public float GetEnemyInitDirF() => m_enemyInitDirF;

    /// <summary>
    /// Determines the sides. If the message doesn't say which side the player is on, the side of the previous battle is
    /// kept.
    /// </summary>
    private void InitSides(S2CFightEnter message)
    {
        m_mainViewRoleId = IsLOGMode ? m_replayData?.roleId ?? 0 : CSharpCallLuaPort.Instance.GetRoleId();
        if (GetOwnSideCode(message) is > 0 and var sideCode)
        {
            m_ownSideCampIdS = sideCode;
            m_ownSideCampId = BattleUtil.CalCampId(sideCode);
            m_mainViewRoleTypeId = sideCode % BattleUtil.CampCodeStep;
        }

        m_enemyCampId = m_ownSideCampId == 1 ? 2 : 1;
        ClearPlayers();
        foreach (var player in message.player)
        {
            (BattleUtil.CalCampId(player.campId) == m_ownSideCampId ? m_ownSideFPs : m_enemyFPs).Add(player);
            m_fightPlayerDic.TryAdd(player.@base?.roleId ?? 0, player);
        }
    }

    /// <summary>
    /// Returns the player's side code, or 0 if it is missing. Falls back to the player's ships if the player data is
    /// invalid.
    /// </summary>
    private int GetOwnSideCode(S2CFightEnter message)
    {
        var sideCode = message.player.Find(player => player.@base?.roleId == m_mainViewRoleId)?.campId ?? 0;
        if (BattleUtil.CalCampId(sideCode) is 1 or 2)
        {
            return sideCode;
        }

        Logger.LogErrorUnlimited($"Battle R Data : the player has no side : roleId({m_mainViewRoleId}) : campId({sideCode})");
        return message.ship.Find(ship => ship.@base?.ownerId == m_mainViewRoleId)?.@base!.campId ?? 0;
    }

    private void ClearPlayers()
    {
        m_ownSideFPs.Clear();
        m_enemyFPs.Clear();
        m_fightPlayerDic.Clear();
    }

    private void InitStartPositions(BattleTData battleRow)
    {
        ownStart = GetStartPosition(m_ownSideCampId, battleRow);
        enemyStart = GetStartPosition(m_enemyCampId, battleRow);
    }

    private CampStart GetStartPosition(int campId, BattleTData battleRow)
    {
        var start = (HasFixedStartPositions, campId) switch
        {
            (true, 1) => new CampStart(BattleDefine.InitPosA, BattleDefine.InitDirA, BattleDefine.InitDirFA),
            (true, 2) => new CampStart(BattleDefine.InitPosB, BattleDefine.InitDirB, BattleDefine.InitDirFB),
            (false, 1) => new CampStart(battleRow.m_playerInitialPoint, battleRow.m_playerInitialDirection, 0),
            (false, 2) => new CampStart(battleRow.m_rivalryPoint, default, 0),
            _ => default,
        };
        return start with { Pos = start.Pos * BattleDefine.BFSCParam };
    }

    private bool HasFixedStartPositions => IsLOGMode || m_s2cFightEnter?.fightType == FightType.Arena;

    /// <param name="Pos">Centre of the side's ships.</param>
    /// <param name="Dir">Initial direction of the ships.</param>
    /// <param name="DirDegrees">The same direction in degrees.</param>
    private readonly record struct CampStart(Vector3 Pos, Vector3 Dir, float DirDegrees);
}

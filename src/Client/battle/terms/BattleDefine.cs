using System.Collections.Frozen;
using System.Numerics;

namespace FleetClient;

// The field and those who fly over it.
public static partial class BattleDefine
{
    /// <summary>The scene object that a touch on the empty field meets.</summary>
    public const string BattlefieldCompGOName = "BattlefieldComp";

    public const float BattleCameraRayLength = 5000f;

    /// <summary>The most points that a path can have.</summary>
    public const int MaxPathPointCount = 200;

    public const float MaxShootRangeOffset = 20f;
    public const int MaxMuzzleCDGroupCount = 2;

    /// <summary>How many ways around a target ships are spread over.</summary>
    public const int SPLongitudeDirDicCount = 16;

    // Which layers of local avoidance a ship of each side sees.
    public const int RVOLayer_All = 14;
    public const int RVOLayer_MVR = 6;
    public const int RVOLayer_Enemy = 10;

    // Buffs of a broken shield and of broken parts of a ship.
    public const int BuffId_ShieldBreak_01 = 5000011;
    public const int BuffId_ShieldBreak_02 = 5000012;
    public const int BuffId_SPPart_ForwardBreak_01 = 5000021;
    public const int BuffId_SPPart_BackBreak_01 = 5000031;
    public const int BuffId_SPPart_BackBreak_02 = 5000032;
    public const int BuffId_SPPart_LeftBreak_01 = 5000041;
    public const int BuffId_SPPart_RightBreak_01 = 5000051;

    /// <summary>Degrees from each way around a target to the next, so that neighbours in time are far apart.</summary>
    private const double LongitudeStep = 209.15504;

    // Where camp 1 (A) and camp 2 (B) begin in arenas and replays, and where they look.
    public static readonly Vector3 InitPosA = new(-300, 0, 0);
    public static readonly Vector3 InitDirA = Vector3.UnitX;
    public const float InitDirFA = 90f;
    public static readonly Vector3 InitPosB = new(300, 0, 0);
    public static readonly Vector3 InitDirB = -Vector3.UnitX;
    public const float InitDirFB = 270f;

    /// <summary>Directions around a target, by their numbers from 0.</summary>
    public static readonly FrozenDictionary<int, Vector3> SPLongitudeDirDic =
        Enumerable.Range(0, SPLongitudeDirDicCount).ToFrozenDictionary(static index => index, static index =>
        {
            var (x, z) = Math.SinCos(index * LongitudeStep * Math.PI / 180);
            return new Vector3((float)x, 0, (float)z);
        });

    /// <summary>What the parts of a ship are called, by the attributes that hold what is left of them.</summary>
    public static readonly FrozenDictionary<int, string> SPHpNameDic = new Dictionary<int, string>
    {
        [(int)SPHpTypeEnum.StructureHpHead] = "头部结构",
        [(int)SPHpTypeEnum.StructureHpTail] = "尾部结构",
        [(int)SPHpTypeEnum.StructureHpLeft] = "左翼结构",
        [(int)SPHpTypeEnum.StructureHpRight] = "右翼结构",
    }.ToFrozenDictionary();

    /// <summary>How high ships fly. Battles that only show a device play far above the scene below them.</summary>
    public static float BattlefieldHeight { get; set; }
}

using System.Collections.Frozen;
using System.Numerics;
using FleetEngine;

namespace FleetClient;

// Constants for battlefield and ships.
public static partial class BattleDefine
{
    /// <summary>Name of the scene object that is hit by touches on the empty battlefield.</summary>
    public const string BattlefieldCompGOName = "BattlefieldComp";

    public const float BattleCameraRayLength = 5000f;

    /// <summary>Maximum number of points of a path.</summary>
    public const int MaxPathPointCount = 200;

    public const float MaxShootRangeOffset = 20f;
    public const int MaxMuzzleCDGroupCount = 2;

    /// <summary>Number of directions in which ships are distributed around a target.</summary>
    public const int SPLongitudeDirDicCount = 16;

    // Local avoidance: bit masks of the layers that each side's ships avoid.
    public const int RVOLayer_All = 14;
    public const int RVOLayer_MVR = 6;
    public const int RVOLayer_Enemy = 10;

    // Debuffs for a destroyed shield and destroyed parts of a ship.
    public const int BuffId_ShieldBreak_01 = 5000011;
    public const int BuffId_ShieldBreak_02 = 5000012;
    public const int BuffId_SPPart_ForwardBreak_01 = 5000021;
    public const int BuffId_SPPart_BackBreak_01 = 5000031;
    public const int BuffId_SPPart_BackBreak_02 = 5000032;
    public const int BuffId_SPPart_LeftBreak_01 = 5000041;
    public const int BuffId_SPPart_RightBreak_01 = 5000051;

    /// <summary>
    /// Angle in degrees between consecutive directions around a target. Large, so that ships that arrive one after another
    /// are far apart.
    /// </summary>
    private const double LongitudeStep = 209.15504;

    // Start positions and directions of side 1 (A) and side 2 (B) in arenas and replays.
    public static readonly Vector3 InitPosA = new(-300, 0, 0);
    public static readonly Vector3 InitDirA = Vector3.UnitX;
    public const float InitDirFA = 90f;
    public static readonly Vector3 InitPosB = new(300, 0, 0);
    public static readonly Vector3 InitDirB = -Vector3.UnitX;
    public const float InitDirFB = 270f;

    /// <summary>Directions from a target to the ships that attack it, by index.</summary>
    public static readonly FrozenDictionary<int, Vector3> SPLongitudeDirDic = FindLongitudeDirs(LongitudeStep);

    /// <summary>
    /// The same number of directions, evenly spaced. With them it makes no difference from where the attackers come.
    /// </summary>
    public static readonly FrozenDictionary<int, Vector3> EvenLongitudeDirDic =
        FindLongitudeDirs(360.0 / SPLongitudeDirDicCount);

    /// <summary>Names of a ship's parts, by the attribute ids of their hit points.</summary>
    public static readonly FrozenDictionary<int, string> SPHpNameDic = new Dictionary<int, string>
    {
        [(int)SPHpTypeEnum.StructureHpHead] = "头部结构",
        [(int)SPHpTypeEnum.StructureHpTail] = "尾部结构",
        [(int)SPHpTypeEnum.StructureHpLeft] = "左翼结构",
        [(int)SPHpTypeEnum.StructureHpRight] = "右翼结构",
    }.ToFrozenDictionary();

    // Colours and lighting.
    public static readonly Color PlayerEngineNEColor = new(0.184f, 0.455f, 0.976f, 0.5f);
    public static readonly Color EnemyEngineNEColor = new(1f, 0.6f, 0f, 0.5f);

    public static readonly Color HullColorOwnerSide = Color.Hex("#3FB4E8");
    public static readonly Color HullColorEnemy = Color.Hex("#FF5A3C");

    // Tint of the whole hull, so that the sides can be distinguished from far away.
    public static readonly Color HullTintOwnerSide = new(0.5f, 1.1f, 1.32f);
    public static readonly Color HullTintEnemy = new(1.45f, 0.54f, 0.38f);

    public const float OutlineFinenessOwnerSide = 0.5f;
    public static readonly Color OutlineColorOwnerSide = new Color32(0, 169, 183);
    public const float GlowStrengthOwnerSide = 8f;
    public static readonly Color GlowColorOwnerSide = Color.Black;

    public const float OutlineFinenessEnemy = 0.5f;
    public static readonly Color OutlineColorEnemy = new(1f, 0.5f, 0f);
    public const float GlowStrengthEnemy = 8f;
    public static readonly Color GlowColorEnemy = Color.Black;

    public static readonly Color SPShotcutItemNameColor = new Color32(215, 215, 215, 120);

    // Dissolve values for visible and invisible ships.
    public const float SP_MatDisintegValue_Show = 0.01f;
    public const float SP_MatDisintegValue_Hide = 1f;

    public const float SPSelectedEffectScaleFactor = 1f;

    // Ambient light of device previews by lobby scene.
    public const AmbientMode DeviceShow_AmbientMode = AmbientMode.ThreeColors;
    public static readonly Color DeviceShow_Dock_001_Sce_AmbientSkyColor = new Color32(105, 117, 117);
    public static readonly Color DeviceShow_Dock_001_Sce_AmbientEquatorColor = new Color32(21, 21, 26);
    public static readonly Color DeviceShow_Dock_001_Sce_AmbientGroundColor = new Color32(43, 51, 53);
    public static readonly Color DeviceShow_Home_001_Sce_AmbientSkyColor = DeviceShow_Dock_001_Sce_AmbientSkyColor;
    public static readonly Color DeviceShow_Home_001_Sce_AmbientEquatorColor =
        DeviceShow_Dock_001_Sce_AmbientEquatorColor;
    public static readonly Color DeviceShow_Home_001_Sce_AmbientGroundColor =
        DeviceShow_Dock_001_Sce_AmbientGroundColor;
    public static readonly Color DeviceShow_Legion_001_Sce_AmbientSkyColor = DeviceShow_Dock_001_Sce_AmbientSkyColor;
    public static readonly Color DeviceShow_Legion_001_Sce_AmbientEquatorColor =
        DeviceShow_Dock_001_Sce_AmbientEquatorColor;
    public static readonly Color DeviceShow_Legion_001_Sce_AmbientGroundColor =
        DeviceShow_Dock_001_Sce_AmbientGroundColor;
    public static readonly Color DeviceShow_Map_001_Sce_AmbientSkyColor = DeviceShow_Dock_001_Sce_AmbientSkyColor;
    public static readonly Color DeviceShow_Map_001_Sce_AmbientEquatorColor =
        DeviceShow_Dock_001_Sce_AmbientEquatorColor;
    public static readonly Color DeviceShow_Map_001_Sce_AmbientGroundColor =
        DeviceShow_Dock_001_Sce_AmbientGroundColor;

    /// <summary>Height at which ships fly. Device previews take place far above the scene.</summary>
    public static float BattlefieldHeight { get; set; }

    private static FrozenDictionary<int, Vector3> FindLongitudeDirs(double step) =>
        Enumerable.Range(0, SPLongitudeDirDicCount).ToFrozenDictionary(static index => index, index =>
        {
            var (x, z) = Math.SinCos(index * step * Math.PI / 180);
            return new Vector3((float)x, 0, (float)z);
        });
}

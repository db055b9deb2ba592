/*
 * Gives the colours, outline, glow, dissolve and ambient light values by which the two sides,
 * ships and device previews are drawn. Most colours come in pairs, one for the player's own side
 * and one for the enemy. Numbers are constants, while colours are static fields set in the order
 * they are written, which matters where one copies another.
 */
using FleetEngine;

namespace FleetClient;

// Colours and lighting.
public static partial class BattleDefine
{
    /// <summary>
    /// Both have an alpha of 0.5, so the sides differ in hue alone.
    /// </summary>
    public static readonly Color PlayerEngineNEColor = new(0.184f, 0.455f, 0.976f, 0.5f);
    public static readonly Color EnemyEngineNEColor = new(1f, 0.6f, 0f, 0.5f);

    public static readonly Color HullColorOwnerSide = Color.Hex("#3FB4E8");
    public static readonly Color HullColorEnemy = Color.Hex("#FF5A3C");

    // Tint of the whole hull, so that the sides can be distinguished from far away.
    public static readonly Color HullTintOwnerSide = new(0.5f, 1.1f, 1.32f);
    /// <summary>
    /// Parts above 1 are intended here and in the tint above, so these values do not fit the 0 to
    /// 255 channels of a Color32.
    /// </summary>
    public static readonly Color HullTintEnemy = new(1.45f, 0.54f, 0.38f);

    /// <summary>
    /// Fineness, glow strength and glow colour are the same for both sides; only the outline colour
    /// tells them apart. Change them in both groups to keep it so.
    /// </summary>
    public const float OutlineFinenessOwnerSide = 0.5f;
    public static readonly Color OutlineColorOwnerSide = new Color32(0, 169, 183);
    public const float GlowStrengthOwnerSide = 8f;
    public static readonly Color GlowColorOwnerSide = Color.Black;

    public const float OutlineFinenessEnemy = 0.5f;
    public static readonly Color OutlineColorEnemy = new(1f, 0.5f, 0f);
    public const float GlowStrengthEnemy = 8f;
    public static readonly Color GlowColorEnemy = Color.Black;

    /// <summary>
    /// The fourth value is alpha: 120 of 255 is a little under half.
    /// </summary>
    public static readonly Color SPShotcutItemNameColor = new Color32(215, 215, 215, 120);

    // Dissolve values for visible and invisible ships.
    public const float SP_MatDisintegValue_Show = 0.01f;
    /// <summary>
    /// The scale runs upwards to hidden: a ship that vanishes goes from 0.01 to 1, and one that
    /// appears goes back.
    /// </summary>
    public const float SP_MatDisintegValue_Hide = 1f;

    /// <summary>
    /// A factor of 1 leaves the size as it is.
    /// </summary>
    public const float SPSelectedEffectScaleFactor = 1f;

    // Ambient light of device previews by lobby scene.
    public const AmbientMode DeviceShow_AmbientMode = AmbientMode.ThreeColors;
    /// <summary>
    /// The Dock colours are the source for the Home, Legion and Map scenes and must stay above
    /// them. Static fields are set from top to bottom, so a copy placed earlier would take the
    /// default value instead.
    /// </summary>
    public static readonly Color DeviceShow_Dock_001_Sce_AmbientSkyColor = new Color32(105, 117, 117);
    public static readonly Color DeviceShow_Dock_001_Sce_AmbientEquatorColor = new Color32(21, 21, 26);
    public static readonly Color DeviceShow_Dock_001_Sce_AmbientGroundColor = new Color32(43, 51, 53);
    /// <summary>
    /// Copied once when the class is initialised; to light this scene differently, give it values
    /// of its own.
    /// </summary>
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
}

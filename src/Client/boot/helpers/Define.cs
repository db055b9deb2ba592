/*
 * Holds shared constants and numbers that are computed once, when the class is initialized. Its
 * static fields are set from top to bottom: the layer fields name each layer in the engine through
 * RegisterLayer, the masks are shifted from those fields, and shader property ids are looked up
 * last. RegisterAllLayers forces this initialization, since reading a constant doesn't: the
 * compiler copies constants into the calling code.
 */
using System.Runtime.CompilerServices;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Names and ids that the code shares with scenes, templates and shaders: tags, scenes, layers and shader properties.
/// </summary>
public static class Define
{
    public const float MS2S = 0.001f;

    public const string TagNameHUD = "HUD";

    public const string Dock_001_Sce = "Dock_001_Sce";
    public const string Home_001_Sce = "Home_001_Sce";
    public const string Legion_001_Sce = "Legion_001_Sce";
    public const string Map_001_Sce = "Map_001_Sce";

    /// <summary>Empty scene between two others, so that the first is unloaded before the second is loaded.</summary>
    public const string Middle_001_Sce = "Middle_001_Sce";

    public const string LayerNameDefault = "Default";
    public const string LayerNamePostProcessing = "PostProcessing";
    public const string LayerNameBattle = "Battle";
    public const string LayerNameSPPart = "SPPart";
    public const string LayerNameShield = "Shield";
    public const string LayerNameAvoidCollider = "AvoidCollider";
    public const string LayerNameFragment = "Fragment";
    public const string LayerNameBattlefield = "Battlefield";
    public const string LayerNameUI = "UI";
    public const string LayerNameSceneObject = "SceneObject";

    /// <summary>
    /// The engine supplies this number, so the layer isn't named here. The fields below pass fixed
    /// numbers and register their names as a side effect.
    /// </summary>
    public static readonly int LayerIntDefault = Layers.Default;
    /// <summary>
    /// Layer numbers must be distinct and between 0 and 31, because masks give each layer one bit
    /// of an int. C# uses only the low five bits of a shift count, so 1 &lt;&lt; 32 would be 1
    /// again, the bit of layer 0.
    /// </summary>
    public static readonly int LayerIntUI = RegisterLayer(5, LayerNameUI);
    public static readonly int LayerIntPostProcessing = RegisterLayer(8, LayerNamePostProcessing);
    public static readonly int LayerIntBattle = RegisterLayer(9, LayerNameBattle);
    public static readonly int LayerIntSPPart = RegisterLayer(10, LayerNameSPPart);
    public static readonly int LayerIntShield = RegisterLayer(11, LayerNameShield);
    public static readonly int LayerIntAvoidCollider = RegisterLayer(12, LayerNameAvoidCollider);
    public static readonly int LayerIntFragment = RegisterLayer(13, LayerNameFragment);
    public static readonly int LayerIntSceneObject = RegisterLayer(14, LayerNameSceneObject);
    public static readonly int LayerIntBattlefield = RegisterLayer(15, LayerNameBattlefield);

    /// <summary>Layers of the sample game's maps: the ground, the units, and objects hidden from all cameras.</summary>
    public static readonly int LayerIntMap = RegisterLayer(16, "Map");
    public static readonly int LayerIntUnit = RegisterLayer(17, "Unit");
    public static readonly int LayerIntHidden = RegisterLayer(18, "Hidden");

    /// <summary>
    /// The masks must stay below the layer fields. If they were moved above, they would be computed
    /// while the layer number is still 0, and each would become 1. For example, the battle mask is
    /// 1 &lt;&lt; 9 = 512.
    /// </summary>
    public static readonly int LayerBinaryDefault = 1 << LayerIntDefault;
    public static readonly int LayerBinaryPostProcessing = 1 << LayerIntPostProcessing;
    public static readonly int LayerBinaryBattle = 1 << LayerIntBattle;
    public static readonly int LayerBinaryFragment = 1 << LayerIntFragment;
    public static readonly int LayerBinarySceneObject = 1 << LayerIntSceneObject;

    /// <summary>Layers rendered by the camera of lobby scenes. Battles have their own mask.</summary>
    public static readonly int SceneCullingMask =
        LayerBinaryDefault | LayerBinaryPostProcessing | LayerBinarySceneObject;

    /// <summary>
    /// Each text must match the property name in the shader exactly. Keeping the id avoids a lookup
    /// by name at each use.
    /// </summary>
    public static readonly int ShaderPropertyId_Color = PropertyId.FromName("_Color");
    public static readonly int ShaderPropertyId_TintColor = PropertyId.FromName("_TintColor");
    public static readonly int ShaderPropertyId_DisintegrateAmount = PropertyId.FromName("_DisintegrateAmount");
    public static readonly int ShaderPropertyId_Appear = PropertyId.FromName("_Appear");
    public static readonly int ShaderPropertyId_OutlineColor = PropertyId.FromName("_OutlineColor");
    public static readonly int ShaderPropertyId_Outline = PropertyId.FromName("_Outline");
    public static readonly int ShaderPropertyId_OutlineState = PropertyId.FromName("_OutlineState");
    public static readonly int ShaderPropertyId_RimState = PropertyId.FromName("_RimState");
    public static readonly int ShaderPropertyId_RimPower = PropertyId.FromName("_RimPower");
    public static readonly int ShaderPropertyId_RimColor = PropertyId.FromName("_RimColor");
    public static readonly int ShaderPropertyId_LineWidth = PropertyId.FromName("_LineWidth");
    public static readonly int ShaderPropertyId_CircleWidth = PropertyId.FromName("_CircleWidth");

    /// <summary>Registers the layer names, which templates refer to. Call before loading anything.</summary>
    public static void RegisterAllLayers() => RuntimeHelpers.RunClassConstructor(typeof(Define).TypeHandle);

    /// <summary>
    /// Returns the number unchanged, so that a field initializer can name the layer and store its
    /// number in one step. This keeps the number given to the engine and the one used by code the
    /// same.
    /// </summary>
    private static int RegisterLayer(int layer, string name)
    {
        Layers.SetName(layer, name);
        return layer;
    }
}

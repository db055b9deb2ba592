using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Adds an outline, a shadow with its own outline, and colour gradients to the text on the same object. Outlines are
/// drawn by a shader instead of copies of the text.
/// </summary>
public sealed partial class TextOutlineCus : Component, IMeshModifier
{
    public const string sOutlineShader = "UI/TextOutline";

    [Authored] private bool bUseTextGradient;
    [Authored] private FleetEngine.Gradient? textGradient;
    [Authored] private Color outlineColor = Color.White;
    [Authored] private float outlineWidth;
    [Authored] private bool bUseShadow;
    [Authored] private bool bShadowAlphaStand;
    [Authored] private bool bUseShadowGradient;
    [Authored] private FleetEngine.Gradient? shadowGradient;
    [Authored] private Color shadowOutlineColor = Color.White;
    [Authored] private Vector2 shadowOutlineOffset;
    [Authored] private float shadowOutlineWidth;

    /// <summary>Material instance of this text, so that other texts can have different outlines.</summary>
    private Material? material;

    public bool BUseTextGradient
    {
        get => bUseTextGradient;
        set => Change(ref bUseTextGradient, value);
    }

    /// <summary>Vertical colour gradient of the text, from top to bottom.</summary>
    public FleetEngine.Gradient? TextGradient
    {
        get => textGradient;
        set => Change(ref textGradient, value);
    }

    public Color OutlineColor
    {
        get => outlineColor;
        set => Change(ref outlineColor, value);
    }

    public float OutlineWidth
    {
        get => outlineWidth;
        set => Change(ref outlineWidth, value);
    }

    public bool BUseShadow
    {
        get => bUseShadow;
        set => Change(ref bUseShadow, value);
    }

    /// <summary>True to use only the opacity of the shadow's own colour, false to combine it with that of the text.</summary>
    public bool BShadowAlphaStand
    {
        get => bShadowAlphaStand;
        set => Change(ref bShadowAlphaStand, value);
    }

    public bool BUseShadowGradient
    {
        get => bUseShadowGradient;
        set => Change(ref bUseShadowGradient, value);
    }

    /// <summary>Vertical colour gradient of the shadow. If disabled, the shadow has the gradient's first colour.</summary>
    public FleetEngine.Gradient? ShadowGradient
    {
        get => shadowGradient;
        set => Change(ref shadowGradient, value);
    }

    public Color ShadowOutlineColor
    {
        get => shadowOutlineColor;
        set => Change(ref shadowOutlineColor, value);
    }

    public Vector2 ShadowOutlineOffset
    {
        get => shadowOutlineOffset;
        set => Change(ref shadowOutlineOffset, value);
    }

    public float ShadowOutlineWidth
    {
        get => shadowOutlineWidth;
        set => Change(ref shadowOutlineWidth, value);
    }

    /// <summary>Material for drawing the text. Null while this component is disabled.</summary>
    internal Material? ActiveMaterial => IsActiveAndEnabled ? material : null;

    private Graphic? Graphic => GetComponent<Graphic>();

    protected override void OnStarted()
    {
        if (Graphic is not { } graphic)
        {
            EngineLog.Error("No Graphic Component !");
            return;
        }

        material = new Material(Shader.Find(sOutlineShader));
        SetShaderChannels(graphic);
        Refresh();
        ApplyMaterial();
    }

    protected override void OnEnabled() => ApplyMaterial();

    protected override void OnDisabled() => ApplyMaterial();

    protected override void OnDestroyed() => Destroy(material);

    private void ApplyMaterial()
    {
        if (Graphic is { } graphic && material is not null)
        {
            graphic.Material = ActiveMaterial;
            graphic.MarkVerticesDirty();
        }
    }

    /// <summary>
    /// Enables the additional vertex data in which the shader finds each character's area of the font texture.
    /// </summary>
    private static void SetShaderChannels(Graphic graphic)
    {
        if (graphic.Canvas is { ExtraChannels: not CanvasChannels.All } canvas)
        {
            canvas.ExtraChannels = CanvasChannels.All;
        }
    }

    private void Change<T>(ref T field, T value)
    {
        field = value;
        Refresh();
    }

    private void Refresh()
    {
        if (material is not null)
        {
            material.SetColor("_OutlineColor", outlineColor);
            material.SetFloat("_OutlineWidth", outlineWidth);
            material.SetVector("_OutlineOffset", new Vector4(shadowOutlineOffset, 0f, 0f));
            material.SetColor("_ShadowOutlineColor", shadowOutlineColor);
            material.SetFloat("_ShadowOutlineWidth", shadowOutlineWidth);
        }

        Graphic?.MarkVerticesDirty();
    }
}

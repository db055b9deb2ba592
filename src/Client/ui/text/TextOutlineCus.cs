using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Gives the text beside it an edge, a shadow with an edge of its own, and colours that change from top to bottom. The
/// edges are drawn by a shader, so that they cost no copies of the text.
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

    /// <summary>Of its own, so that its edge is not that of other texts.</summary>
    private Material? material;

    public bool BUseTextGradient
    {
        get => bUseTextGradient;
        set => Change(ref bUseTextGradient, value);
    }

    /// <summary>From the top of the text to its bottom.</summary>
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

    /// <summary>The shadow is as clear as its own colour, whatever the text is.</summary>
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

    /// <summary>Its first colour is that of a plain shadow.</summary>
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

    /// <summary>What the text is to be drawn with; none while the component is off.</summary>
    internal Material? Look => IsActiveAndEnabled ? material : null;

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
        ShowLook();
    }

    protected override void OnEnabled() => ShowLook();

    protected override void OnDisabled() => ShowLook();

    protected override void OnDestroyed() => Destroy(material);

    private void ShowLook()
    {
        if (Graphic is { } graphic && material is not null)
        {
            graphic.Material = Look;
            graphic.MarkVerticesDirty();
        }
    }

    /// <summary>The shader reads each letter's own part of the texture from there.</summary>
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

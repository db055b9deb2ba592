using FleetEngine;

namespace FleetClient;

// What lies behind the panel's content.
public sealed partial class PanelContainer
{
    private Action? maskClicked;
    private RenderTexture? blurCopy;

    /// <summary>A script's image for pictures that it takes of the screen itself.</summary>
    public BlurImage? m_blurImage { get; set; }

    /// <summary>Says what a click beside the panel does.</summary>
    public void SetMaskClickCallback(Action? cb) => maskClicked = cb;

    /// <inheritdoc cref="SetMaskClickCallback"/>
    public void SetMaskClickLuaFunction(Action? luaFunction) => SetMaskClickCallback(luaFunction);

    public void MaskClickCallback() => maskClicked?.Invoke();

    /// <summary>Shows a copy of a picture in <see cref="m_blurImage"/>, in the tint of the panel's settings.</summary>
    public void SetBlurTexture(Texture tex)
    {
        if (!EngineObject.Exists(m_blurImage))
        {
            return;
        }

        if (Color.TryParse(Settings.m_maskColor, out var tint))
        {
            m_blurImage.Color = tint;
        }

        blurCopy ??= RenderTexture.Borrow(tex.Width, tex.Height);
        Graphics.Copy(tex, blurCopy);
        m_blurImage.SetMaterialTex(blurCopy);
    }
}

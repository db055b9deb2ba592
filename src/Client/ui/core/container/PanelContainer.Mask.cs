using FleetEngine;

namespace FleetClient;

// Background mask between the panel and everything behind it.
public sealed partial class PanelContainer
{
    /// <summary>
    /// Seconds after opening during which clicks outside the panel are ignored. Dialogs such as invitations open by
    /// themselves, so the player's next click may not be meant for them.
    /// </summary>
    private const double Pause = 0.6;

    private Action? maskClicked;
    private double openedTime;
    private RenderTexture? blurTexture;

    /// <summary>Image that shows screenshots taken by scripts as a blurred background.</summary>
    public BlurImage? m_blurImage { get; set; }

    /// <summary>Sets the handler for clicks outside the panel's content. Call it whenever the panel opens.</summary>
    public void SetMaskClickCallback(Action? callback) => (maskClicked, openedTime) = (callback, Clock.RealNow);

    /// <inheritdoc cref="SetMaskClickCallback"/>
    public void SetMaskClickLuaFunction(Action? luaFunction) => SetMaskClickCallback(luaFunction);

    public void MaskClickCallback()
    {
        if (Clock.RealNow > openedTime + Pause)
        {
            maskClicked?.Invoke();
        }
    }

    /// <summary>Copies a texture to <see cref="m_blurImage"/>, tinted with the panel's mask colour.</summary>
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

        blurTexture ??= RenderTexture.GetTemporary(tex.Width, tex.Height);
        Graphics.Copy(tex, blurTexture);
        m_blurImage.SetMaterialTex(blurTexture);
    }
}

namespace FleetClient;

// Visual effects shown in images of the panel.
public abstract partial class BasePanel
{
    private readonly Dictionary<RawImageCus, string> effects = [];

    /// <summary>Shows an effect in an image until it is removed or the panel is destroyed.</summary>
    protected void CreateEffect(string effectName, RawImageCus rawImage, float effectScale)
    {
        effects[rawImage] = effectName;
        UIEffectRenderManager.Instance.CreateEffect(effectName, rawImage, effectScale);
    }

    protected void RemoveEffect(string effectName, RawImageCus rawImage)
    {
        effects.Remove(rawImage);
        UIEffectRenderManager.Instance.RemoveEffect(effectName, rawImage);
    }

    private void RemoveEffects()
    {
        foreach (var (rawImage, effectName) in effects)
        {
            UIEffectRenderManager.Instance.RemoveEffect(effectName, rawImage);
        }

        effects.Clear();
    }
}

namespace FleetClient;

// Effects in the pictures of a panel.
public abstract partial class BasePanel
{
    private readonly Dictionary<RawImageCus, string> effects = [];

    /// <summary>Shows an effect in a picture until it is removed or the panel ends.</summary>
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

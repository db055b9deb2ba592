using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Plays a short effect where the player touches the screen, except while a scene is loading.</summary>
public sealed class ScreenClickEffect : Component, IFrameUpdate
{
    private const int MaxEffects = 7;

    /// <summary>Object that is copied for each effect. Deactivated itself.</summary>
    [Authored] public SceneObject? m_effectSample;

    /// <summary>Duration of an effect in seconds.</summary>
    [Authored] public float m_lifeTime = 1f;

    /// <summary>UI object below which the effects are created.</summary>
    [Authored] public UiRect? m_root;

    /// <summary>Camera of the canvas with the effects. Null if drawn directly to the screen.</summary>
    [Authored] public Camera? m_renderCamera;

    private readonly Queue<SceneObject> effectPool = new(10);

    /// <summary>Effects being shown, oldest first.</summary>
    private readonly List<EffectData> activeEffects = [];

    private static bool IsAllowShowEffect => GameSceneManager.Instance.GetCurrSceneAssetRequest() is not { isDone: false };

    void IFrameUpdate.FrameUpdate()
    {
        if (Clock.Frame % 3 != 0)
        {
            return;
        }

        var isAllowed = IsAllowShowEffect;
        for (var i = activeEffects.Count - 1; i >= 0; i--)
        {
            if (!isAllowed || Clock.Now - activeEffects[i].CreateTime > m_lifeTime)
            {
                activeEffects[i].Go.Active = false;
                effectPool.Enqueue(activeEffects[i].Go);
                activeEffects.RemoveAt(i);
            }
        }
    }

    protected override void OnStarted()
    {
        if (!Exists(m_effectSample))
        {
            Enabled = false;
            return;
        }

        m_effectSample.Active = false;
        Fingers.TouchBegan += OnFingerTap;
    }

    protected override void OnDestroyed() => Fingers.TouchBegan -= OnFingerTap;

    private void OnFingerTap(Finger finger) => PlayFX(finger.Position);

    private void PlayFX(Vector2 position)
    {
        if (!IsAllowShowEffect || activeEffects.Count >= MaxEffects || !Exists(m_effectSample) || !Exists(m_root)
            || !m_root.TryGetLocalPoint(position, m_renderCamera, out var localPoint))
        {
            return;
        }

        var effect = effectPool.TryDequeue(out var pooledEffect) ? pooledEffect
            : SceneObject.Instantiate(m_effectSample, m_root.Transform);
        activeEffects.Add(new EffectData(effect, Clock.Now));
        UiRect.Of(effect).AnchoredPosition3D = new Vector3(localPoint, -1f);
        effect.Transform.LocalScale = Vector3.One;
        effect.Active = true;
    }

    private readonly record struct EffectData(SceneObject Go, double CreateTime);
}

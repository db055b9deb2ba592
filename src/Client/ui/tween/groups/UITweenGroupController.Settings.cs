using System.Numerics;
using FleetEngine;
using UITweening;

namespace FleetClient;

/// <summary>
/// Changes individual tweeners. They are identified by the name of their object, where null or "" means the group's own
/// object, and by their index on that object. Unknown ones are logged and ignored.
/// </summary>
public sealed partial class UITweenGroupController
{
    public bool IsHasTweenNode(string keyName) => tweenersByName.ContainsKey(keyName);

    /// <summary>Returns the object that has the tweeners of this name, or null.</summary>
    public Transform? TryGetTweenerTransformByName(string keyName) =>
        tweenersByName.TryGetValue(keyName, out var tweeners) && tweeners.Count > 0 ? tweeners[0].Transform : null;

    public void SetDuration(string? keyName, int index, float duration)
    {
        if (TryGetSingleTweenerByIndex(keyName, index, out var tweener))
        {
            tweener.Duration = duration;
            ComputeMaxTime();
        }
    }

    public float GetDuration(string? keyName, int index) =>
        TryGetSingleTweenerByIndex(keyName, index, out var tweener) ? tweener.Duration : 0f;

    public void SetDelayDuration(string? keyName, int index, float delayTime)
    {
        if (TryGetSingleTweenerByIndex(keyName, index, out var tweener))
        {
            SetDelay(tweener, delayTime);
            UpdateLongestTweener(tweenerList);
        }
    }

    public void SetAllDelayDuration(string? keyName, float delayTime)
    {
        if (TryGetTweeners(keyName, out var tweeners))
        {
            tweeners.ForEach(tweener => SetDelay(tweener, delayTime));
            UpdateLongestTweener(tweenerList);
        }
    }

    public float GetDelayDuration(string? keyName, int index) =>
        TryGetSingleTweenerByIndex(keyName, index, out var tweener) ? tweener.DelayDuration : 0f;

    public void SetTweenAlphaFromTo(string? keyName, int index, float value, bool isFrom) =>
        SetFromOrTo<UITweenAlpha, float>(keyName, index, value, isFrom);

    public void SetTweenColorFromTo(string? keyName, int index, Color value, bool isFrom) =>
        SetFromOrTo<UITweenColor, Color>(keyName, index, value, isFrom);

    public void SetTweenPositionFromTo(string? keyName, int index, Vector3 value, bool isFrom) =>
        SetFromOrTo<UITweenPosition, Vector3>(keyName, index, value, isFrom);

    /// <summary>Sets the start or end rotation of a tweener.</summary>
    /// <param name="value">Degrees.</param>
    public void SetTweenRotationFromTo(string? keyName, int index, Vector3 value, bool isFrom) =>
        SetFromOrTo<UITweenRotation, Vector3>(keyName, index, value, isFrom);

    public void SetTweenScaleFromTo(string? keyName, int index, Vector3 value, bool isFrom) =>
        SetFromOrTo<UITweenScale, Vector3>(keyName, index, value, isFrom);

    public void SetTweenSizeFromTo(string? keyName, int index, Vector2 value, bool isFrom) =>
        SetFromOrTo<UITweenSize, Vector2>(keyName, index, value, isFrom);

    /// <summary>
    /// Sets the start or end value of a tweener. Ignores tweeners of another type. The change is visible after the next
    /// update.
    /// </summary>
    private void SetFromOrTo<TTweener, T>(string? keyName, int index, T value, bool isFrom)
        where TTweener : UITweenFromTo<T>
    {
        if (!TryGetSingleTweenerByIndex(keyName, index, out var foundTweener) || foundTweener is not TTweener tweener)
        {
            return;
        }

        if (isFrom)
        {
            tweener.From = value;
        }
        else
        {
            tweener.To = value;
        }
    }

    /// <summary>Sets the delay of a tweener. With 0, only disables the delay and keeps its previous duration.</summary>
    private static void SetDelay(UITweener tweener, float delayTime)
    {
        tweener.Delay = delayTime > 0f;
        tweener.DelayDuration = tweener.Delay ? delayTime : tweener.DelayDuration;
    }

    private bool TryGetTweeners(string? keyName, out List<UITweener> tweeners)
    {
        keyName = string.IsNullOrEmpty(keyName) ? Name : keyName;
        if (tweenersByName.TryGetValue(keyName, out tweeners!))
        {
            return true;
        }

        EngineLog.Warning($"请检查 当前uitweengroupcontroller动画列表中不存在节点名 keyName = [{keyName}] "
            + $"动画名 uitweener = [{nameof(UITweener)}]");
        return false;
    }

    private bool TryGetSingleTweenerByIndex(string? keyName, int index, out UITweener tweener)
    {
        tweener = null!;
        if (index < 0 || !TryGetTweeners(keyName, out var tweeners))
        {
            return false;
        }

        if (index < tweeners.Count && Exists(tweeners[index]))
        {
            tweener = tweeners[index];
            return true;
        }

        EngineLog.Warning($"请检查 当前uitweengroupcontroller动画列表中不存在节点名 keyName = [{keyName}] index = [{index}] "
            + $"动画名 uitweener = [{nameof(UITweener)}]");
        return false;
    }
}

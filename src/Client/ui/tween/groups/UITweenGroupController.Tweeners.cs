using FleetEngine;
using UITweening;

namespace FleetClient;

/// <summary>List of the group's tweeners, and calculation of the longest one.</summary>
public sealed partial class UITweenGroupController
{
    [Authored]
    public List<SceneObject> m_tweenerObjList = [];

    /// <summary>
    /// Tweeners of the group. The list never shrinks: tweeners of removed objects continue to play with the group.
    /// </summary>
    private readonly List<UITweener> tweenerList = [];

    /// <summary>Tweeners by the name of their object, in component order.</summary>
    private readonly Dictionary<string, List<UITweener>> tweenersByName = [];

    private float tweenerMaxTimes;
    private UITweener? longestTweener;

    /// <summary>Total duration of a playback in seconds, including delays.</summary>
    public float TweenerMaxTimes => tweenerMaxTimes;

    /// <summary>Adds the tweeners of an object to the group.</summary>
    public void AddTweenObj(SceneObject? sceneObject)
    {
        if (TryAddTween(sceneObject))
        {
            ComputeMaxTime();
        }
    }

    /// <summary>
    /// Adds an object without updating the group. Its tweeners take part after the next <see cref="ComputeMaxTime"/>.
    /// </summary>
    public bool TryAddTween(SceneObject? sceneObject)
    {
        if (!Exists(sceneObject) || sceneObject.GetComponent<UITweener>() is null || m_tweenerObjList.Contains(sceneObject))
        {
            return false;
        }

        m_tweenerObjList.Add(sceneObject);
        return true;
    }

    public bool TryRemoveTween(int index)
    {
        m_tweenerObjList.RemoveAt(index);
        return true;
    }

    /// <summary>
    /// Collects the tweeners of all objects again. If several objects have the same name, it refers to the last one.
    /// </summary>
    private void ComputeMaxTime()
    {
        var foundTweeners = new List<UITweener>();
        foreach (var sceneObject in m_tweenerObjList)
        {
            if (!Exists(sceneObject) || sceneObject.GetComponent<UITweener>() is null)
            {
                continue;
            }

            var tweeners = tweenersByName[sceneObject.Name] = [];
            sceneObject.GetComponents(tweeners);
            foundTweeners.AddRange(tweeners);
        }

        foreach (var tweener in foundTweeners)
        {
            tweener.WakeOutside();
            if (!tweenerList.Contains(tweener))
            {
                tweenerList.Add(tweener);
            }
        }

        if (!UpdateLongestTweener(foundTweeners))
        {
            EngineLog.Warning($"当前动画组{Name}中有不存在合法tweener，请检查");
        }
    }

    /// <summary>
    /// Finds the tweener with the longest duration, whose end is the end of the group. Returns false if there are no
    /// tweeners.
    /// </summary>
    private bool UpdateLongestTweener(List<UITweener> tweeners)
    {
        tweenerMaxTimes = float.MinValue;
        UITweener? longest = null;
        foreach (var tweener in tweeners)
        {
            var totalDuration = tweener.Duration + (tweener.Delay ? tweener.DelayDuration : 0f);
            if (Exists(tweener) && totalDuration > tweenerMaxTimes)
            {
                (longest, tweenerMaxTimes) = (tweener, totalDuration);
            }
        }

        if (longest is not null)
        {
            SetMaxTweener(longest);
        }

        return longest is not null;
    }

    private void SetMaxTweener(UITweener tweener)
    {
        if (Exists(longestTweener))
        {
            longestTweener.RemoveOnFinish(OnFinished, isPersistent: true);
            longestTweener.RemoveOnHalfWay(OnHalfWay, isPersistent: true);
        }

        longestTweener = tweener;
        tweener.AddOnFinish(OnFinished, isPersistent: true);
        tweener.AddOnHalfWay(OnHalfWay, isPersistent: true);
    }
}

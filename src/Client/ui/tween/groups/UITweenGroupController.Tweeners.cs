using FleetEngine;
using UITweening;

namespace FleetClient;

/// <summary>Which tweeners the group plays, and which of them takes longest.</summary>
public sealed partial class UITweenGroupController
{
    [Authored]
    public List<SceneObject> m_tweenerObjList = [];

    /// <summary>Only grows: tweeners of an object that was taken out go on playing with the group.</summary>
    private readonly List<UITweener> tweenerList = [];

    /// <summary>By the names of their objects, in the order of the components.</summary>
    private readonly Dictionary<string, List<UITweener>> tweenerDic = [];

    private float tweenerMaxTimes;
    private UITweener? maxTimeTweenr;

    /// <summary>Seconds that a play takes, delays included.</summary>
    public float TweenerMaxTimes => tweenerMaxTimes;

    /// <summary>Adds the tweeners of one more object.</summary>
    public void AddTweenObj(SceneObject? go)
    {
        if (TryAddTween(go))
        {
            ComputeMaxTime();
        }
    }

    /// <summary>Enters an object whose tweeners join when the group next gathers them.</summary>
    public bool TryAddTween(SceneObject? go)
    {
        if (!Exists(go) || go.GetComponent<UITweener>() is null || m_tweenerObjList.Contains(go))
        {
            return false;
        }

        m_tweenerObjList.Add(go);
        return true;
    }

    public bool TryRemoveTween(int index)
    {
        m_tweenerObjList.RemoveAt(index);
        return true;
    }

    /// <summary>Gathers the tweeners of all objects anew. Of objects with the same name the last one has the key.</summary>
    private void ComputeMaxTime()
    {
        var gathered = new List<UITweener>();
        foreach (var thing in m_tweenerObjList)
        {
            if (!Exists(thing) || thing.GetComponent<UITweener>() is null)
            {
                continue;
            }

            var tweeners = tweenerDic[thing.Name] = [];
            thing.GetComponents(tweeners);
            gathered.AddRange(tweeners);
        }

        foreach (var tweener in gathered)
        {
            tweener.WakeOutside();
            if (!tweenerList.Contains(tweener))
            {
                tweenerList.Add(tweener);
            }
        }

        if (!FindLongest(gathered))
        {
            EngineLog.Warning($"当前动画组{Name}中有不存在合法tweener，请检查");
        }
    }

    /// <summary>The first of those that take longest leads the group; false when there is none.</summary>
    private bool FindLongest(List<UITweener> tweeners)
    {
        tweenerMaxTimes = float.MinValue;
        UITweener? longest = null;
        foreach (var tweener in tweeners)
        {
            var time = tweener.Duration + (tweener.Delay ? tweener.DelayDuration : 0f);
            if (Exists(tweener) && time > tweenerMaxTimes)
            {
                (longest, tweenerMaxTimes) = (tweener, time);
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
        if (Exists(maxTimeTweenr))
        {
            maxTimeTweenr.RemoveOnFinish(OnFinished, isPersistent: true);
            maxTimeTweenr.RemoveOnHalfWay(OnHalfWay, isPersistent: true);
        }

        maxTimeTweenr = tweener;
        tweener.AddOnFinish(OnFinished, isPersistent: true);
        tweener.AddOnHalfWay(OnHalfWay, isPersistent: true);
    }
}

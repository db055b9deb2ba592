/*
 * Creates the scene objects for the list's slots, either directly in Create or through a queue
 * that a coroutine empties by at most one slot per frame. InitCreation sets the mode and prepares
 * the template, so it has to run before copies are made. CreatItem copies the template, places it,
 * lets createHandler fill it and then sets up its tweeners, which play during the first filling
 * and otherwise go straight to their end values.
 */
using System.Collections;
using FleetEngine;
using UITweening;

namespace FleetClient;

/// <summary>Creation of items: all at once, or one at a time to keep frames short.</summary>
public partial class BaseScrollLoop
{
    private const float ANIM_CREATE_ITEM_TIMESCALE = 0.0125f;
    private const float NO_ANIM_CREATE_ITEM_TIMESCALE = 0.025f;
    private const float FadeSeconds = 0.3f;

    private readonly Queue<ItemBase> pendingItems = [];
    private readonly List<UITweener> tweeners = [];
    private Routine? creationRoutine;
    private bool asyncCreate;
    private bool needPlayAnim;

    /// <summary>Seconds of real time between two items.</summary>
    private float itemDelaySeconds;

    /// <summary>Number of times that the list was filled with entries.</summary>
    private int fillCount;

    /// <summary>True during the first filling, whose items appear with an animation.</summary>
    public bool IsNeedPlayAnimWhenCreate => fillCount <= 1;

    /// <summary>
    /// Discards the waiting slots, so StartCreate can't resume them; they have to go through Create
    /// again.
    /// </summary>
    public void StopCreate()
    {
        pendingItems.Clear();
        creationRoutine?.Stop();
        creationRoutine = null;
    }

    public void StartCreate()
    {
        if (pendingItems.Count > 0)
        {
            creationRoutine?.Stop();
            creationRoutine = CoroutineDriver.Run(CreatePendingItems());
        }
    }

    private void InitCreation(bool asyncCreate, bool needPlayAnim, bool hasChildAnim)
    {
        (this.asyncCreate, this.needPlayAnim, fillCount) = (asyncCreate, needPlayAnim, 0);
        itemDelaySeconds = needPlayAnim ? ANIM_CREATE_ITEM_TIMESCALE : NO_ANIM_CREATE_ITEM_TIMESCALE;
        if (needPlayAnim && !hasChildAnim)
        {
            // Changes the template itself, so that the copies made from it later already carry the
            // tweener and the canvas group.
            var tweener = item.GetComponentInChildren<UITweener>(includeInactive: true) ?? AddFade();
            tweener.Delay = false;
            item.GetOrAddComponent<CanvasGroup>();
        }
    }

    private void IncrementFillCount() => fillCount++;

    private UITweenAlpha AddFade()
    {
        var fade = item.AddComponent<UITweenAlpha>();
        (fade.To, fade.Duration, fade.PlayAutomatically) = (1f, FadeSeconds, true);
        return fade;
    }

    private void Create(ItemBase slot)
    {
        if (!asyncCreate)
        {
            CreatItem(slot);
        }
        else if (!pendingItems.Contains(slot))
        {
            // A slot waits in the queue only once, however often it is requested before its turn.
            pendingItems.Enqueue(slot);
            // A running routine reaches the new slot by itself. Restarting it would cost another
            // frame of waiting and reset the delay.
            if (creationRoutine is not { IsRunning: true })
            {
                StartCreate();
            }
        }
    }

    private void CreatItem(ItemBase slot)
    {
        try
        {
            var item = SceneObject.Instantiate(this.item, content.Transform);
            slot.m_self = UiRect.Of(item);
            slot.m_self.PlaceAt(content.Pivot, default, grid.CellSize);
            createHandler?.Invoke(slot.index, item);
            SetItemActive(slot);
            if (needPlayAnim)
            {
                PlayTweeners(item);
            }
        }
        catch (Exception error)
        {
            // An exception, for example from createHandler, is logged here and ends the queued
            // creation instead of reaching the caller.
            EngineLog.Exception(error, scrollRect.ToString());
            StopCreate();
        }
    }

    private void PlayTweeners(SceneObject item)
    {
        tweeners.Clear();
        item.GetComponentsInChildren(tweeners, includeInactive: true);
        foreach (var tweener in tweeners)
        {
            if (IsNeedPlayAnimWhenCreate)
            {
                tweener.Enabled = true;
                tweener.InitValueToFROM();
                tweener.PlayForward();
            }
            else
            {
                (tweener.Enabled, tweener.InitOnAwake, tweener.PlayAutomatically) = (false, false, false);
                tweener.InitValueToTO();
            }
        }
    }

    private IEnumerator CreatePendingItems()
    {
        // Lets the first item pass the delay check without waiting.
        var lastCreateTime = double.MinValue;
        yield return null;
        while (pendingItems.Count > 0 && EngineObject.Exists(scrollRect) && EngineObject.Exists(item))
        {
            // At 60 frames per second, a delay of 0.025 lets an item through in every second
            // frame, and 0.0125 in each frame.
            if (Clock.RealNow - lastCreateTime >= itemDelaySeconds)
            {
                lastCreateTime = Clock.RealNow;
                var slot = pendingItems.Dequeue();
                // The slot may have received its object or a negative index while it waited. It is
                // then skipped, but still uses up the delay.
                if (slot is { m_self: null, index: >= 0 })
                {
                    CreatItem(slot);
                }
            }

            yield return null;
        }
    }
}

using FleetEngine;

namespace FleetClient;

/// <summary>Scroll list that Lua scripts can create. Works like its base class.</summary>
[Scripted]
public sealed class ScrollViewLoop : BaseScrollLoop
{
    /// <inheritdoc cref="BaseScrollLoop.Init"/>
    public ScrollViewLoop(
        ScrollRectCus scrollRect, SceneObject item, Action<int, SceneObject>? createHandler,
        Action<int, SceneObject>? dataHandler, bool asnycCreateItem, bool needPlayAnim, bool hasChildAnim) =>
        Init(scrollRect, item, createHandler, dataHandler, asnycCreateItem, needPlayAnim, hasChildAnim);
}

/*
 * Asks the view, through a PlayAnimationView event, to animate the casting unit when the action
 * starts.
 */
using Orv.EventType;

namespace Orv;

public sealed class XPlayPlayAnimation : XPlayAction<XPlayPlayAnimationData>
{
    protected override void OnEnter(uint currentFrame, Unit owner, XPlayPlayAnimationData data) =>
        Game.EventSystem.Publish(new PlayAnimationView { unit = owner, animData = data });
}

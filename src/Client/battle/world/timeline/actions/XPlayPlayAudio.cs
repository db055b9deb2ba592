/*
 * Publishes a PlayAudio event at the caster's position when the action starts; a missing clip
 * becomes an empty name.
 */
using Orv.EventType;

namespace Orv;

public sealed class XPlayPlayAudio : XPlayAction<XPlayPlayAudioData>
{
    protected override void OnEnter(uint currentFrame, Unit owner, XPlayPlayAudioData data) =>
        Game.EventSystem.Publish(new PlayAudio
        {
            audioName = data.audioClip ?? "",
            audioLoop = data.isLoop,
            pos = owner.Position,
            owner = owner,
        });
}

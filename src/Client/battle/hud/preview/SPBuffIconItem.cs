/*
 * Shows one buff as an icon on an object that it takes over and destroys. The constructor loads
 * the sprite and starts a repeating battle timer, whose Check compares the end time with the
 * battle time and sets the blink state. The end time comes through Refresh, and until then the
 * buff counts as endless.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Buff icon that blinks during the last 10 s of the buff, and faster during the last 3 s.</summary>
public sealed class SPBuffIconItem
{
    private const float CheckTime = 1f;
    private const float BlinkDuration = 10f;
    private const float FastBlinkTime = 3f;

    private readonly SceneObject m_rootGo;
    private readonly ImageSpriteLoader sprite;
    private readonly BuffBlinker blinking;
    private readonly BattleTimerWraper m_battleTimerWraper;

    /// <summary>End of the buff in milliseconds of battle time; below 1 if it never ends.</summary>
    private long m_endTime;

    public SPBuffIconItem(SceneObject rootGo, BuffRData buff)
    {
        m_rootGo = rootGo;
        rootGo.Name = $"{buff.m_id}";
        rootGo.Active = true;
        var buffIcon = rootGo.GetComponent<ImageCus>();
        blinking = new BuffBlinker(buffIcon);
        sprite = new ImageSpriteLoader(buffIcon);
        sprite.ShowSprite(ResPathTypeEnum.BuffIcon, buff.m_buffIconRN);
        m_battleTimerWraper = BattleTimerWraperPool.Instance.Get(Check);
        m_battleTimerWraper.StartForeverTimer(false, nameof(SPBuffIconItem), CheckTime);
    }

    /// <summary>
    /// A new end time shows at the next Check, so a prolonged buff can return to slower blinking or
    /// none.
    /// </summary>
    public void Refresh(long endTime) => m_endTime = endTime;

    public void Destroy()
    {
        blinking.Destroy();
        // The timer repeats without end and would go on calling Check for a destroyed icon.
        BattleTimerWraperPool.Instance.Release(m_battleTimerWraper);
        sprite.Destroy();
        EngineObject.Destroy(m_rootGo);
    }

    private void Check(bool isOver)
    {
        var remaining = BattleMathf.MillisecondToSecond(m_endTime - BattleTimeManager.Instance.CurrentTime);
        if (m_endTime >= 1 && remaining > 0)
        {
            // With an end at 25000, a battle time of 13000 leaves 12 s and gives None, 20000
            // leaves 5 s and gives DT1, and 23000 leaves 2 s and gives DT2. Exactly 10 s is
            // already DT1, and exactly 3 s is DT2.
            blinking.SetBlinkState(
                remaining > BlinkDuration ? BuffDTState.None : remaining > FastBlinkTime ? BuffDTState.DT1 : BuffDTState.DT2);
        }
    }
}

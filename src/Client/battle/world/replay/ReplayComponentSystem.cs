using FleetClient;

namespace Orv;

public static partial class ReplayComponentSystem
{
    /// <summary>
    /// Loads the frames and uses the recorded random seed, so that random numbers are the same as in the battle.
    /// </summary>
    public static void Awake(this ReplayComponent self)
    {
        self.replayData = BattleRDataManager.Instance.m_replayData;
        MathHelper.InitRandom(self.replayData?.enterData?.seed ?? 0);
        self.stateFrameComponent = Game.Scene.GetComponent<StateFrameComponent>();
        foreach (var frame in self.replayData?.frame ?? [])
        {
            self.frameDic[frame.index] = frame;
            self.maxFrame = Math.Max(self.maxFrame, frame.index);
        }
    }

    /// <summary>Starts the replay. The next step plays frame 1.</summary>
    public static void StartReplay(this ReplayComponent self)
    {
        self.isStart = true;
        self.stateFrameComponent?.CurrentFrame = 0;
    }

    /// <summary>Plays one frame. Ship actions come first, as projectiles refer to ships.</summary>
    public static void FixedUpdate(this ReplayComponent self)
    {
        if (self.isEnd || !self.isStart || self.stateFrameComponent is not { } frameCounter)
        {
            return;
        }

        var frameIndex = (int)frameCounter.CurrentFrame;
        if (frameIndex > self.maxFrame)
        {
            self.ReplayEnd();
        }

        BattleStaticMethod.UpdateLOGTime(frameIndex);
        if (self.frameDic.GetValueOrDefault(frameIndex) is { action.Count: > 0 } frame)
        {
            BattleStaticMethod.UpdateLOG(frame);
            self.ReplayUpdateLogic(frame);
        }
    }

    /// <summary>Ends the replay with the recorded result.</summary>
    public static void ReplayEnd(this ReplayComponent self)
    {
        self.isEnd = true;
        BattleStaticMethod.ReplayEnd(self.replayData?.overBytes);
    }

    public static void Clear(this ReplayComponent self)
    {
        self.isEnd = false;
        self.frameDic.Clear();
    }
}

using FleetClient;

namespace Orv;

/// <summary>The course of a recorded battle.</summary>
public static partial class ReplayComponentSystem
{
    /// <summary>Random draws begin as they did in the battle.</summary>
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

    /// <summary>The next step plays frame 1.</summary>
    public static void StartReplay(this ReplayComponent self)
    {
        self.isStart = true;
        self.stateFrameComponent?.CurrentFrame = 0;
    }

    /// <summary>One step. Ships come first, as what flies refers to them.</summary>
    public static void FixedUpdate(this ReplayComponent self)
    {
        if (self.isEnd || !self.isStart || self.stateFrameComponent is not { } counter)
        {
            return;
        }

        var number = (int)counter.CurrentFrame;
        if (number > self.maxFrame)
        {
            self.ReplayEnd();
        }

        BattleStaticMethod.UpdateLOGTime(number);
        if (self.frameDic.GetValueOrDefault(number) is { action.Count: > 0 } frame)
        {
            BattleStaticMethod.UpdateLOG(frame);
            self.ReplayUpdateLogic(frame);
        }
    }

    /// <summary>The battle ends as it did for the server, with the same result.</summary>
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

namespace Orv;

/// <summary>Why a bullet has ended. <see cref="DisOut"/>: it has left its range.</summary>
public enum EBulletDestroyType { TimeOut = 0, DisOut = 1, Hit = 2 }

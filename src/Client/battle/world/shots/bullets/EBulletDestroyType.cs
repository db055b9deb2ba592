namespace Orv;

/// <summary>Reason for the end of a bullet. <see cref="DisOut"/> means that it has exceeded its range.</summary>
public enum EBulletDestroyType { TimeOut = 0, DisOut = 1, Hit = 2 }

namespace XPlay;

/// <summary>Part of the hull to which a firing point belongs.</summary>
public enum ERoleShapeBelong { None = 0, Forward = 1, Backward = 2, Left = 3, Right = 4 }

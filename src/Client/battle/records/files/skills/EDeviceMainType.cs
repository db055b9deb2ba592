/*
 * Splits devices into two main categories, numbered from 1, so 0 is neither.
 */
namespace XPlay;

public enum EDeviceMainType { Weapon = 1, Auxiliary = 2 }

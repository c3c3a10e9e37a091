/*
 * Names the modes whose unlocking battle MenuLoader can look up.
 */
namespace TinAndThread;

public enum ModeType { CASTLE, MIRROR, MAGIC_BEAN, PVP_ARENA, STORY }

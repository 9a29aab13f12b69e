/*
 * Tells how opening or starting a chest or egg ended; OPENED is 0, hence also the value of an
 * unset resultCode.
 */
namespace MonsterFive;

public enum OpenChestResultCode
{
    OPENED,
    STILL_LOCKED,
    OTHER_CHEST_UNLOCKING,
    NOW_UNLOCKING,
}

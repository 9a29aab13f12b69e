/*
 * Pairs a highest level with a minimum fame, as plain data.
 */
namespace MonsterFive;

public class AbuseAvoidanceDef
{
    public int highestLevel;
    public int minFame;
}

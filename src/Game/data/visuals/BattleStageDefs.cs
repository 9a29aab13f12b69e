/*
 * Pairs arena ids with their scenes and intro lengths; the default stage is a separate field, null
 * until assigned.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The arenas and their scenes.</summary>
public class BattleStageDefs
{
    public BattleStageDef defaultStage;
    public BattleStageDef[] defs = [];

    public class BattleStageDef
    {
        public AssetReference scene;
        public string arenaId;

        /// <summary>Seconds.</summary>
        public float introDuration = 9;
    }
}

/** Who sits where in the room. Nobody does yet. */
export class DuDoreingTablePlayerDataModule {}
